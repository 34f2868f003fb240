import { useState, type ReactNode } from 'react';
import { useFocusEffect } from '@react-navigation/native';
import { bringToFront, getGame, ThisGame, useGameOf } from './selectedGame';

interface GameScopeProps {
  /** The game of pages that exist for one game only. Others begin with the game of the page below. */
  only?: string;
  children: ReactNode;
}

/**
 * Surrounds each page above the main tabs. The page keeps its game when a tapped notice or a friend's code opens a page about another one
 * above it: its items stay what they are.
 */
export function GameScope({ only, children }: GameScopeProps) {
  const [game, turnTo] = useState(() => only ?? getGame());
  // Around a part of a page, this sets the game of the whole page, and of what opens from it.
  useGameOf(game);
  useFocusEffect(() => bringToFront(game));
  return <ThisGame value={{ game, turnTo }}>{children}</ThisGame>;
}
