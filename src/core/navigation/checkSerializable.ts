/** Takes the place of React Navigation's own check: see `metro.config.js`. */
export const checkSerializable = () => ({ serializable: true });
