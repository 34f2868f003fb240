/**
 * The address of the crash-reporting service. Callers decide what a report contains: never parameters, screenshots or
 * personal data.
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
