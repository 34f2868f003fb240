/** A web page can't close itself. */
export const leaveApp = (): boolean => false;
export const canLeaveApp = leaveApp;
