import type { ReactNode } from 'react';
import { ModalContainer } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';

/** A card with a field, in the upper half of the screen, so that the keyboard doesn't cover it. */
export function Card({
  title,
  onClose,
  maskClosable,
  children,
}: {
  title: string;
  onClose: () => void;
  /** Whether a tap on the backdrop closes the card. */ maskClosable: boolean;
  children: ReactNode;
}) {
  const colours = useColours();
  const { width, height } = useScreen();
  return (
    <ModalContainer
      label={title}
      onClose={onClose}
      maskClosable={maskClosable}
      style={{ paddingTop: height / 4, alignItems: 'center' }}
      contentStyle={{
        width: Math.min(width - 48, 380),
        padding: space.xl,
        gap: space.l,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <AppText size="title" bold align="center" accessibilityRole="header">
        {title}
      </AppText>
      {children}
    </ModalContainer>
  );
}
