/**
 * Sends a report to the crash-reporting service. What is in it was chosen by the caller:
 * never parameters, pictures of the screen, or anything that names a person.
 */
let address = '';

export function startCrashReports(to: string): void {
  address = to;
}

export function sendReport(report: object): void {
  if (__DEV__) console.warn('report', report);
  if (!address) return;
  fetch(address, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(report),
  }).catch(() => undefined);
}
