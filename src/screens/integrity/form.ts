import type { SteamAccount } from '@/core/api/steam';
import type { TextKey } from '@/core/i18n/texts';

export const MOST_ACCOUNTS = 100;
export const MOST_PICTURES = 10;
const LEAST_PICTURES = 2;
const PHONE = 11;

/** Levels above this one want proofs of the address, and an emergency contact. */
const SIMPLE = 1;
export const needsContact = (level: number): boolean => level > SIMPLE;

/** What the higher levels want besides: proofs of the address, and whom to ask in an emergency. */
export interface Contact {
  pictures: readonly string[];
  contactName: string;
  contactPhone: string;
}

export interface ApplicationForm extends Contact {
  level: number;
  accounts: readonly SteamAccount[];
  /** What was typed in place of the statement. */
  typed: string;
  hasAgreed: boolean;
}

/** Whether the button is on. The pictures are counted when it is pressed. */
export function canCommit(form: ApplicationForm, statement: string): boolean {
  const { level, accounts, contactName, contactPhone, typed, hasAgreed } = form;
  return (
    accounts.length > 0 &&
    accounts.every(({ SteamCookies }) => !!SteamCookies) &&
    typed === statement &&
    hasAgreed &&
    (!needsContact(level) || (!!contactName && contactPhone.length === PHONE))
  );
}

/** Why an application isn't sent. */
export function formRefusal(
  { level, pictures, contactName, contactPhone }: ApplicationForm,
  applicant: { RealName: string; BindPhone: string } | undefined,
): TextKey | undefined {
  if (!needsContact(level)) return undefined;
  if (pictures.length < LEAST_PICTURES) return 'update_more_than_two_imgs';
  if (contactName === applicant?.RealName) return 'contact_person_cannot_be_self';
  if (contactPhone === applicant?.BindPhone) return 'contact_phone_cannot_be_self';
  return undefined;
}
