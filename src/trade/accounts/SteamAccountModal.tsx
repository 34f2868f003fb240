import { sameId } from '@/core/helpers/sameId';
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import Boxes from 'lucide-react-native/icons/boxes';
import { Avatar } from '@/components/images/Avatar';
import { Floating } from '@/components/overlays/Floating';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space, useScreen } from '@/core/theme/design';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import type { SteamAccount } from '@/core/api/steam';

interface SteamAccountModalProps {
  visible: boolean;
  /** The panel's position in the window, usually below the button that opens it. */
  modalTop?: number;
  /** By default the panel is aligned right. */
  left?: number;
  /** Moves the account that was stored last to the top. */
  isSort?: boolean;
  /** Adds an entry for all accounts together, if there are several. */
  isShowAll?: boolean;
  /** The selected account; `SteamId` "-1" means all. */
  steamInfo?: Pick<SteamAccount, 'SteamId'>;
  tagSteam: (account: SteamAccount) => void;
  onSelectAllSteam?: () => void;
  closeClick: () => void;
}

const MOST = 100;

/** A dropdown with the user's Steam accounts. The parent hides it, and handles the choice. */
export const SteamAccountModal = ({ visible, ...props }: SteamAccountModalProps) => visible && <Accounts {...props} />;

function Accounts({
  modalTop,
  left,
  isSort,
  isShowAll,
  steamInfo,
  tagSteam,
  onSelectAllSteam,
  closeClick,
}: Omit<SteamAccountModalProps, 'visible'>) {
  // The first list stays, so that the rows don't move under the finger.
  const stored = useFirstKnown(useStored('STEAMINFOLIST')) ?? [];
  const colours = useColours();
  const t = useTexts();
  const { height, insets } = useScreen();
  const top = modalTop || 34;
  const accounts = (isSort ? [...stored].reverse() : stored).slice(0, MOST);
  const chosen = String(steamInfo?.SteamId);
  return (
    <Floating onClose={closeClick} style={{ top, width: 152, ...(left ? { left } : { right: 16 }) }}>
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={[
          floating,
          {
            maxHeight: Math.min(600, height - top - insets.bottom - space.l),
            borderRadius: corner.m,
            backgroundColor: colours.FloatingColor,
          },
        ]}
      >
        {isShowAll && stored.length > 1 && (
          <Row name={t('steam_all_stock')} isFirst isChosen={chosen === '-1'} onPress={onSelectAllSteam}>
            <Boxes
              size={20}
              strokeWidth={1.7}
              color={chosen === '-1' ? colours.ThemeColor : colours.SubTitleColor}
              style={{ margin: 2 }}
            />
          </Row>
        )}
        {accounts.map((account, index) => (
          <Row
            key={account.SteamId}
            name={account.NickName}
            isFirst={index === 0 && !(isShowAll && stored.length > 1)}
            isChosen={sameId(chosen, account.SteamId)}
            onPress={() => tagSteam(account)}
          >
            <Avatar address={account.Img || account.Avatar} size={24} />
          </Row>
        ))}
        {!accounts.length && (
          <AppText size="small" tone="light" align="center" style={{ padding: space.m }}>
            {t('sy_no_content')}
          </AppText>
        )}
      </ScrollView>
    </Floating>
  );
}

function Row({
  name,
  isFirst,
  isChosen,
  onPress,
  children,
}: {
  name: string;
  isFirst: boolean;
  isChosen: boolean;
  onPress?: () => void;
  children: ReactNode;
}) {
  const colours = useColours();
  return (
    <Touchable
      role="menuitem"
      accessibilityState={{ selected: isChosen }}
      hitSlop={0}
      onPress={onPress}
      style={{
        height: 44,
        marginHorizontal: 10,
        gap: space.s,
        flexDirection: 'row',
        alignItems: 'center',
        borderTopWidth: isFirst ? 0 : 0.5,
        borderColor: colours.separatorColor,
      }}
    >
      {children}
      <AppText size="small" tone={isChosen ? 'theme' : 'main'} bold={isChosen} numberOfLines={1} style={{ flex: 1 }}>
        {name}
      </AppText>
    </Touchable>
  );
}
