import { sendReport } from '@/platform/crash';
import { AppVersion, BuildVersion } from '@/core/settings';
import { session } from '@/core/login/session';

/** Reports a bug. Leave out texts that may hold a secret (a query, a body, a phone number); the user is named by id alone. */
export function report(what: string, error?: unknown): void {
  const cause = error instanceof Error ? { message: error.message, stack: error.stack } : undefined;
  sendReport({ what, ...cause, release: AppVersion, dist: BuildVersion, user: session.owner });
}
