import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { dropGone, findListed } from '@/trade/actions/gone';
import { endSelection } from '@/trade/selection/useSelection';
import { changeCounts, getOwnRequests, RequestState } from '../api';
import { typedCount } from './rules';

/** The parameters of "/EditPurchaseCountModal". */
export interface EditCountParams {
  purchaseIds: string[];
}

/** Returns those of the requests that haven't ended. */
async function findOwn(ids: readonly string[], GameId: string): Promise<string[]> {
  const findIn = (State: number) =>
    findListed(ids, async (PageIndex, PageSize) => {
      const query = { State, GoodName: '', GameId, PageIndex, PageSize };
      return (await callApi(getOwnRequests, query, { quiet: true }))?.PageResult?.map(({ Id }) => Id);
    });
  return (await Promise.all([RequestState.paused, RequestState.buying].map(findIn))).flat();
}

/** Sets the same count for several requests. */
export default function EditPurchaseCountModal() {
  const params = useParams('/EditPurchaseCountModal');
  const [purchaseIds, setIds] = useState<readonly string[]>(params.purchaseIds);
  const GameId = useGame();
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [count, setCount] = useState('1');
  const save = useAction(async () => {
    if (!(Number(count) > 0)) return ToastUtil.showText(t('ask_input_goods_num_please1'));
    const sent = callApi(changeCounts, { PurchaseIds: [...purchaseIds], Count: count }, { ifUnanswered: page.close });
    await dropGone(sent, { ids: purchaseIds, findLeft: () => findOwn(purchaseIds, GameId), keep: setIds });
    endSelection(purchaseIds);
    return page.close();
  });
  return (
    <Dialog isInScreen label={t('ask_batch_count')} onClose={page.close} maskClosable={false}>
      <View style={{ padding: space.xl, gap: space.l }}>
        <AppText size="large" bold align="center" accessibilityRole="header">
          {t('ask_batch_count')}
        </AppText>
        <TextField
          value={count}
          onChangeText={(typed) => setCount(typedCount(typed))}
          placeholder={t('ask_count_placeholder')}
          keyboardType="number-pad"
          returnKeyType="done"
          align="center"
          onSubmitEditing={() => void save.run()}
        />
        <AppText size="small" colour={colours.DangerColor} style={{ lineHeight: 18 }}>
          {`${t('ask_batch_count_note1')}\n${t('ask_batch_count_note2')}`}
        </AppText>
        <View style={{ flexDirection: 'row', gap: space.m }}>
          <Button title={t('cancel')} isMain={false} onPress={page.close} style={{ flex: 1 }} />
          <Button title={t('sy_confirm')} isBusy={save.isBusy} onPress={() => void save.run()} style={{ flex: 1 }} />
        </View>
      </View>
    </Dialog>
  );
}
