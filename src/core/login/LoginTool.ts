/** All login functions under one name, for callers that know them as `LoginTool`. New code imports each from its own file. */
export * from '@/core/login/accounts';
export * from '@/core/login/advertising';
export * from '@/core/login/checks';
export * from '@/core/login/completion';
export * from '@/core/login/device';
export * from '@/core/login/logout';
export * from '@/core/login/refresh';
export * from '@/core/login/signIns';
