import { useState, type ReactNode } from 'react';
import { useFocusEffect } from '@react-navigation/native';
import { bringToFront, getGame, ThisGame, useGameOf } from './selectedGame';

interface GameScopeProps {
  /** The game of what exists in one alone. Other pages begin with that of the page below. */
  only?: string;
  children: ReactNode;
}

/**
 * Surrounds each page above the main tabs. The page keeps its game when a tapped notice or a friend's code opens a page about another one
 * above it: its items stay what they are.
 */
export function GameScope({ only, children }: GameScopeProps) {
  const [game, turnTo] = useState(() => only ?? getGame());
  // Where it surrounds a part of a page, the page turns to its game, and so does what opens from there.
  useGameOf(game);
  useFocusEffect(() => bringToFront(game));
  return <ThisGame value={{ game, turnTo }}>{children}</ThisGame>;
}
