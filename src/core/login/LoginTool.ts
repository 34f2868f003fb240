/** Everything about the user's login in one place. Import each function from its own file: this list only helps to find them. */
export * from '@/core/login/accounts';
export * from '@/core/login/advertising';
export * from '@/core/login/checks';
export * from '@/core/login/completion';
export * from '@/core/login/device';
export * from '@/core/login/logout';
export * from '@/core/login/refresh';
export * from '@/core/login/signIns';
