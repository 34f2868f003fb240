import type { SteamAccount } from '@/core/api/steam';
import type { TextKey } from '@/core/i18n/texts';

export const MOST_ACCOUNTS = 100;
export const MOST_PICTURES = 10;
const LEAST_PICTURES = 2;
const PHONE = 11;

/** The highest level that needs no proof of address and no emergency contact. */
const SIMPLE = 1;
export const needsContact = (level: number): boolean => level > SIMPLE;

/** Additional fields for the higher levels: pictures that prove the address, and an emergency contact. */
export interface Contact {
  pictures: readonly string[];
  contactName: string;
  contactPhone: string;
}

export interface ApplicationForm extends Contact {
  level: number;
  accounts: readonly SteamAccount[];
  /** The typed copy of the statement. */
  typed: string;
  hasAgreed: boolean;
}

/** Whether the form can be submitted. The number of pictures is only checked after the tap. */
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

/** The text that says why the application can't be sent; `undefined` if it can. */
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
