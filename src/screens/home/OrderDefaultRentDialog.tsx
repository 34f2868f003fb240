import { useEffect, useState } from 'react';
import { View } from 'react-native';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { Dialog } from '@/components/overlays/Dialog';
import { ServerHtml, useServerHtml } from '@/components/text/ServerHtml';
import { CS2, useGame } from '@/core/account/selectedGame';
import { showFailure } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { getTip } from '@/core/api/tips';
import { CommonF08E17 } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useEvent } from '@/core/events';
import { announceDefaultedOrder, getUserInfo } from '@/core/account/loaders';
import { session, useOwner } from '@/core/login/session';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';

function DefaultRent({ onOrder, onHelp }: { onOrder: () => void; onHelp: () => void }) {
  const t = useTexts();
  const { width } = useScreen();
  const { data, failure, isLoading } = useApiQuery(
    getTip,
    { tipType: 28 },
    { empty: { tipContent: '', IsEnabled: false } },
  );
  const tip = data?.tipContent;
  const isTextLoaded = useServerHtml(true);
  // 3002 means that there is no text, which isn't an error.
  useEffect(() => {
    if (failure && !failure.is(3002)) showFailure(failure);
  }, [failure]);
  // Opens once the text has loaded, without a spinner, since the user hasn't asked for this dialog.
  if (isLoading || !isTextLoaded) return null;
  return (
    <Dialog
      onClose={undefined}
      label={t('default_rent_title')}
      style={{
        width: width - 50,
        padding: space.l,
        gap: space.l,
        ...gradient('linear-gradient(180deg, rgba(240, 142, 23, 0.16), rgba(240, 142, 23, 0) 96px)'),
      }}
      bottom={
        <View style={{ flexDirection: 'row', gap: space.m }}>
          <Button title={t('setting_other_idea')} isMain={false} onPress={onHelp} style={{ flex: 1 }} />
          <Button title={t('setting_allow')} onPress={onOrder} style={{ flex: 1 }} />
        </View>
      }
    >
      <TriangleAlert size={32} color={CommonF08E17} style={{ marginTop: space.s, alignSelf: 'center' }} />
      {!!tip && <ServerHtml html={tip} width={width - 80} />}
    </Dialog>
  );
}

/** Warns users with an overdue rental, on top of any screen. Opens at each start until one of its buttons is pressed. */
export function OrderDefaultRentDialog() {
  const page = usePage();
  const user = useOwner();
  const [order, setOrder] = useState<{ id: string; user?: string }>();
  useEvent('DefaultRentOrderNoti', ({ orderId }) => setOrder({ id: orderId, user: session.owner }));
  // Only CS2 has rentals. In the other game, the dialog waits until the user switches to CS2.
  const isCS2 = useGame() === CS2;
  // After a login the user is loaded anyway, but not at the start of the app.
  useEffect(() => {
    if (session.isSignedIn) getUserInfo({ quiet: true }).then(announceDefaultedOrder, () => undefined);
  }, []);
  if (!isCS2 || !order || order.user !== user) return null;
  const answer = (next: () => void) => () => {
    setOrder(undefined);
    stored.set('ISFRISTIN', false);
    next();
  };
  return (
    <DefaultRent
      onOrder={answer(() => page.push('/OrderRentDetail', { orderId: order.id, roleType: 1 }))}
      onHelp={answer(() => page.push('/ContactCustomerSupport'))}
    />
  );
}
