import { options } from './clock';
import { Refusal } from '@service/core/dispatch';

/** What the ledger has found, by kind. */
export const breaches = new Map<string, { count: number; first: number; detail: string }>();

/** The present step, and what happens in it. Before step 1 nothing counts. */
export const game = { step: 0, doing: '' };
export const isShown = (): boolean => game.step >= options.from;

export function begin(what: string): void {
  game.doing = what;
  if (isShown()) console.log(`${game.step}  ${what}`);
}

export function breach(kind: string, detail = ''): void {
  if (!game.step) return;
  const known = breaches.get(kind) ?? { count: 0, first: game.step, detail: `${game.doing} ${detail}` };
  known.count++;
  breaches.set(kind, known);
}

const source = /service\/((?:areas|trade|core|world|records|outside|pictures)\/\S+?\.ts:\d+)/;
/** An error's message, and the line of the service that has thrown it. */
export function placeOf(error: unknown): string {
  const { message, stack = '' } = error instanceof Error ? error : new Error(String(error));
  return `${message} (${source.exec(stack)?.[1] ?? '?'})`;
}

/** Thrown where a user has nothing to choose from: that step is left out. */
export const none = Symbol('there is nothing to choose from');

/** A refusal is no failure. */
export function failed(error: unknown): void {
  if (error !== none && !(error instanceof Refusal)) breach(`throws ${placeOf(error)}`);
}

/** Controllers whose calls move neither money nor items. All others are played, new ones too. */
const others =
  /^(Appraise|CloudView|Customer|Goods|Login|MyFilter|NotifyConfig|OpenPlatformApply|Pay|PhoneWithoutDisturbance|ReplaceSimulation|Setting|Shop|SPBTeam(Message)?|SPBUser|SteamApi|SteamGroup|SteamUser|StudentCertification|TransferCustomerService|User(?!.UnB|.OneKey)|UserInviteInfo|UserMessage|UserVoucher|usercenter)\//i;
export const isTrade = (path: string): boolean => !others.test(path);

/** Handlers may throw at a field of the wrong type, which the app never sends, but not once they have got as far as money and items. */
export const movesThings = (path: string, error: unknown): boolean =>
  isTrade(path) && !placeOf(error).includes('(areas/');

const reports: unknown[][] = [];
console.error = (...said: unknown[]) => void reports.push(said);

/** What the service itself has reported meanwhile. */
export function checkReports(): void {
  for (const said of reports.splice(0)) {
    const error = said.find((one) => one instanceof Error);
    const path = typeof said[0] === 'string' ? said[0].replace(/:$/, '') : '';
    if (!error) breach(`says ${said.join(' ').slice(0, 200)}`);
    else if (!path || movesThings(path, error)) breach(`throws ${path ? '' : 'by itself '}${placeOf(error)}`);
  }
}
