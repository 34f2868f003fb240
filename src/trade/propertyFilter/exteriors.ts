import type { TextKey } from '@/core/i18n/texts';

/** The range of wear of each exterior. */
export const exteriors: readonly (readonly [name: TextKey, lowest: string, highest: string])[] = [
  ['zhanxinchuchang', '0.00', '0.07'],
  ['lueyoumosun', '0.07', '0.15'],
  ['jiujingshachang', '0.15', '0.38'],
  ['posunbukan', '0.38', '0.45'],
  ['zhanhenleilei', '0.45', '1.00'],
];
