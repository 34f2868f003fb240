import type { ComponentType } from 'react';

/**
 * The layers over every screen, from the lowest to the highest: share-code dialogs, offer cards, account-lock notice,
 * formula cart, guide, repayment alert. Each shows itself when its event comes. Whoever builds one adds it here.
 */
const layers: ComponentType[] = [];

export const Overlays = () => layers.map((Layer, index) => <Layer key={index} />);
