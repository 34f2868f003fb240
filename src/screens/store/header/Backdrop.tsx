import { StyleSheet, View } from 'react-native';
import { gradient } from '@/components/layout/GradientView';
import { Picture } from '@/components/images/Picture';
import { useScreen } from '@/core/theme/design';

/**
 * The seller's picture, dimmed on black. The bar and the header each show a part of the same picture; `top` is where
 * the part begins.
 */
export function Backdrop({ avatar, height, top = 0 }: { avatar?: string; height: number; top?: number }) {
  const { width } = useScreen();
  return (
    <View style={styles.window}>
      <View style={[{ marginTop: -top, height }, gradient('linear-gradient(180deg, #2F3043, #000000)')]}>
        {!!avatar && (
          <Picture address={avatar} width={Math.ceil(width)} height={height} fit="cover" style={styles.faint} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { position: 'absolute', inset: 0, overflow: 'hidden', backgroundColor: '#000000' },
  faint: { opacity: 0.1 },
});
