/**
 * Starts the outside services that wait for consent, in their order: payment app, messenger, crash module,
 * phone notices, face verification, screen orientation, one-key login. None waits for another.
 * Whoever builds one adds its start here.
 */
const starts: (() => void)[] = [];

let isStarted = false;

export function startOutsideServices(): void {
  if (isStarted) return;
  isStarted = true;
  for (const start of starts) start();
}
