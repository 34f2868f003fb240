/** An index of all login functions. Import each from its own file. */
export * from '@/core/login/accounts';
export * from '@/core/login/advertising';
export * from '@/core/login/checks';
export * from '@/core/login/completion';
export * from '@/core/login/device';
export * from '@/core/login/logout';
export * from '@/core/login/refresh';
export * from '@/core/login/signIns';
