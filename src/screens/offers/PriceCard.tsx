import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import Handshake from 'lucide-react-native/icons/handshake';
import Hourglass from 'lucide-react-native/icons/hourglass';
import Pencil from 'lucide-react-native/icons/pencil';
import Scale from 'lucide-react-native/icons/scale';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { BargainStatus, type BargainingInfo } from '@/core/api/bargaining';
import type { Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { priceText } from './bargain';
import type { BargainRole } from './params';

interface PriceCardProps {
  bargain: BargainingInfo;
  role: BargainRole;
  /** The text for the next step. */
  status: string;
  /** Changes the user's own price. Undefined when that isn't possible. */
  onEdit?: () => void;
  /** Opens the payment. Only for the buyer, after both have agreed. */
  onPay?: () => void;
  isPaying: boolean;
  /** Shows the server's explanation with this id. */
  onExplain: (tipType: number) => void;
}

const icons: Record<number, typeof Scale> = { [BargainStatus.apart]: Scale, [BargainStatus.agreed]: Handshake };

/** The prices of both users, and the next step. */
export function PriceCard({ bargain, role, status, onEdit, onPay, isPaying, onExplain }: PriceCardProps) {
  const colours = useColours();
  const t = useTexts();
  const isBuyer = role === 'buyer';
  const Icon = icons[Number(bargain.Status)] ?? Hourglass;
  const ask = { price: bargain.SellerPrice, isAsked: true };
  const offer = { price: bargain.BuyerPrice, isAsked: false };
  const [theirs, own] = isBuyer ? [ask, offer] : [offer, ask];
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.row}>
        <Named title={t(isBuyer ? 'bargain_seller' : 'bargain_buyer')} {...theirs} isTheirs onExplain={onExplain} />
        <View style={styles.middle}>
          <Icon size={32} strokeWidth={1.5} color={colours.ThemeColor} />
          {onPay && <Button title={t('os_pay_now')} height={32} isBusy={isPaying} onPress={onPay} />}
        </View>
        <Named title={t('bargain_me')} {...own} onEdit={onEdit} onExplain={onExplain} />
      </View>
      <AppText size={13} tone="price" align="center" style={styles.status}>
        {status}
      </AppText>
    </View>
  );
}

interface NamedProps extends Pick<PriceCardProps, 'onEdit' | 'onExplain'> {
  title: string;
  price: Amount;
  /** Whether it is the seller's price. */
  isAsked: boolean;
  isTheirs?: boolean;
}

function Named({ title, price, isAsked, isTheirs = false, onEdit, onExplain }: NamedProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={styles.side}>
      <AppText size="small" tone="sub">
        {title}
      </AppText>
      <Touchable
        label={isTheirs ? priceText(price) : `${priceText(price)}, ${t('bargain_change')}`}
        disabled={!onEdit}
        hitSlop={0}
        onPress={onEdit}
        style={styles.price}
      >
        <AppText size="head" bold tone={isTheirs ? 'price' : 'main'} fits style={[tabularNums, styles.amount]}>
          {priceText(price)}
        </AppText>
        {onEdit && <Pencil size={15} color={colours.ThemeColor} />}
      </Touchable>
      <Touchable onPress={() => onExplain(isAsked ? 39 : 40)} style={styles.help}>
        <AppText size="small" tone="light">
          {t(isAsked ? 'bargain_asked' : 'bargain_offered')}
        </AppText>
        <CircleHelp size={13} color={colours.LightGrayTitleColor} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, gap: space.s, borderRadius: corner.l },
  row: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 1, alignItems: 'center' },
  middle: { minWidth: 72, minHeight: 72, gap: space.s, alignItems: 'center', justifyContent: 'center' },
  price: { minHeight: 40, maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: space.xs },
  amount: { flexShrink: 1 },
  help: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 3 },
  status: { minHeight: 18 },
});
