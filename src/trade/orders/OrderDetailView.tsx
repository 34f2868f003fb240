import type { ReactNode } from 'react';
import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';

/** A row with a label and a value. */
export interface OrderDetailRow {
  /** The label, including its colon. */
  name: string;
  value?: string;
  /** An avatar before the value. */
  header?: string;
  /** The id of the user whose name is the value. A tap opens their shop. */
  id?: string;
  /** The value can be copied. The order number always can. */
  isCopy?: boolean;
  /** The toast after copying. */
  copyTip?: string;
  /** A link after the value. `clickType` is passed to the handler. */
  clickType?: number;
  clickValue?: string;
  /** Makes the whole value tappable. This number is passed to the handler. */
  allClickType?: number;
}

interface OrderDetailViewProps {
  itemList: readonly OrderDetailRow[];
  clickType?: (type: number) => void;
  allClick?: (type: number) => void;
  /** Content above and below the rows. */
  header?: ReactNode;
  footer?: ReactNode;
}

const tall = { top: 12, bottom: 12, left: 8, right: 8 };

function Link({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} hitSlop={tall}>
      <AppText size={13} tone="theme">
        {text}
      </AppText>
    </Touchable>
  );
}

function Row({
  row,
  clickType,
  allClick,
}: { row: OrderDetailRow } & Pick<OrderDetailViewProps, 'clickType' | 'allClick'>) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { name, value, header, id, copyTip, clickType: link, clickValue, allClickType: whole } = row;
  const canCopy = !!value && (row.isCopy || name === `${t('order_num')}${t('colon')}`);
  const copy = () => copyAndTell(value!, copyTip || t('v3d_copy_order_num_success'));
  const text = !!value && (
    <AppText size={13} align="right" style={[tabularNums, { flexShrink: 1, minWidth: 0 }]}>
      {value}
    </AppText>
  );
  const right = { flexShrink: 1, gap: 6, flexDirection: 'row', alignItems: 'center' } as const;
  return (
    <View
      style={{
        minHeight: 34,
        paddingVertical: space.xs,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
      }}
    >
      <AppText size={13} tone="sub">
        {name}
      </AppText>
      {whole !== undefined ? (
        <Touchable onPress={() => allClick?.(whole)} hitSlop={tall} style={right}>
          {text}
          <ChevronRight size={15} color={colours.LightGrayTitleColor} />
        </Touchable>
      ) : (
        <View style={right}>
          {!!header && <Avatar address={header} size={22} />}
          {id && value ? (
            <Touchable
              label={value}
              onPress={() =>
                page.push('/SellerStoreContainer', { userInfo: { UserID: id, UserName: value, Head: header } })
              }
              hitSlop={tall}
              style={right}
            >
              {text}
              <ChevronRight size={15} color={colours.LightGrayTitleColor} />
            </Touchable>
          ) : (
            text
          )}
          {canCopy && <Link text={t('v3d_copy')} onPress={() => void copy()} />}
          {link !== undefined && !!clickValue && <Link text={clickValue} onPress={() => clickType?.(link)} />}
        </View>
      )}
    </View>
  );
}

/** A card with the facts of an order. Renders nothing without rows. */
export function OrderDetailView({ itemList, clickType, allClick, header, footer }: OrderDetailViewProps) {
  const colours = useColours();
  if (!itemList.length && !header && !footer) return null;
  return (
    <View
      style={{
        marginHorizontal: space.m,
        marginTop: space.m,
        paddingHorizontal: space.m,
        paddingVertical: space.s,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {header}
      {itemList.map((row) => (
        <Row key={row.name} row={row} clickType={clickType} allClick={allClick} />
      ))}
      {footer}
    </View>
  );
}
