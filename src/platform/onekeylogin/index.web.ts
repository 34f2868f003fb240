import type { CarrierEvent, OneKeyLoginModule } from './types';

/** A browser can't read the user's phone number. */
export const Onekeylogin: OneKeyLoginModule | undefined = undefined;

export const onCarrierEvent = (_listener: (event: CarrierEvent) => void): void => undefined;
