import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Heart from 'lucide-react-native/icons/heart';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { BottomBar } from '@/components/layout/BottomBar';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { ArrowPosition, PopupView } from '@/components/overlays/PopupView';
import { ReportRecipeDetailAlert } from '@/components/overlays/ReportDialogs';
import { FailedPart, FailedView, PageLoading } from '@/components/states/placeholders';
import { moneyAsGiven } from '@/core/helpers/money';
import { CS2 } from '@/core/account/selectedGame';
import { getFormula, type TradeUpFormula } from '@/core/api/formulas';
import { reportFormula } from '@/core/api/reports';
import { callApi } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { topBarHeight } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { needLogin } from '@/trade/actions/checks';
import { CollectionBlock } from '@/trade/formulas/CollectionBlock';
import { editFormula } from '@/trade/formulas/inProgress';
import { isSaved } from '@/trade/formulas/isSaved';
import { allMaterials, groupHashName } from '@/trade/formulas/records';
import { Section } from '@/trade/formulas/Section';
import { useDeletedFormula } from '@/trade/formulas/useDeletedFormula';
import { ShareGoodsModal } from '@/trade/share/ShareGoodsModal';
import { collectFormula, copyFormula, getChangeRecords, getRealResults, uncollectFormula } from '../api';
import { setVisibility } from '../visibility';
import { ChangeRecords, RealResults, RecipeHeader } from './parts';

/** A saved formula. Users can collect, copy and report the formulas of others. */
export default function RecipeDetails() {
  const page = usePage();
  const { FormulaID: formulaID, canPublishPurchase = false, isShowBottom = true } = useParams('/RecipeDetails');
  const t = useTexts();
  const colours = useColours();
  const [open, setOpen] = useState<'menu' | 'share' | 'report'>();
  const close = () => setOpen(undefined);

  const key = { FormulaID: formulaID, GameId: CS2 };
  const { data: formula, failure, latestFailure } = useApiQuery(getFormula, key, { keep: true });
  const results = useApiQuery(getRealResults, { formulaId: formulaID }, { quiet: true, empty: { PageResult: null } });
  const changes = useApiQuery(getChangeRecords, { formulaID }, { quiet: true, empty: [] });
  const edit = (change: Partial<TradeUpFormula>) => editResponse(getFormula, key, (now) => ({ ...now, ...change }));

  // If the formula is deleted while the user writes a report, the page stays open.
  const hasGone = useDeletedFormula(open === 'report' ? undefined : latestFailure);

  const collect = useQuickAction(async (isCollected: boolean) => {
    needLogin();
    await callApi(isCollected ? uncollectFormula : collectFormula, { formulaID });
    edit({ IsCollection: !isCollected });
    ToastUtil.showText(t(isCollected ? 'trade_up_uncollected' : 'trade_up_collected'));
  });
  const hide = useAction(async () => {
    await setVisibility(formulaID, false);
    edit({ IsPublicStatus: false });
    ToastUtil.showText(t('trade_make_private_tip'));
  });
  const revise = useAction(() => editFormula(page, formulaID));
  const copy = useAction(async (FormulaDescribe: string, leave: () => void) => {
    const hasArrived = () => isSaved(FormulaDescribe, allMaterials(formula?.MaterialFromWeaponBoxs));
    await callApi(copyFormula, { FormulaID: formulaID, FormulaDescribe }, { ifUnanswered: leave, hasArrived });
    ToastUtil.showText(t('save_formula_tip'));
  });

  const isOwn = !!formula?.IsSelf;
  const isCollected = !!formula?.IsCollection;
  useHeader({
    right: formula ? (
      <View style={{ flexDirection: 'row' }}>
        {!isOwn && (
          <Touchable
            label={t(isCollected ? 'trade_up_uncollect_formula' : 'trade_up_collect_formula')}
            disabled={collect.isBusy}
            hitSlop={0}
            onPress={() => void collect.run(isCollected)}
            style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
          >
            <Heart
              size={21}
              color={isCollected ? CommonE6432D : colours.MainTitleColor}
              fill={isCollected ? CommonE6432D : 'transparent'}
            />
          </Touchable>
        )}
        <HeaderButton label={t('trade_up_more_options')} icon={Ellipsis} onPress={() => setOpen('menu')} />
      </View>
    ) : null,
  });

  if (!formula) return failure && !hasGone ? <FailedView failure={failure} /> : <PageLoading />;

  const options = [
    ...(isOwn
      ? []
      : [
          {
            title: t('sy_save'),
            act: () => Router.whenSignedIn(() => page.push('/SaveFormulaInput', { name: '', saveFormula: copy.run })),
          },
        ]),
    { title: t('share'), act: () => setOpen('share') },
    ...(isOwn ? [] : [{ title: t('sy_report'), act: () => Router.whenSignedIn(() => setOpen('report')) }]),
  ];
  const { length } = allMaterials(formula.MaterialFromWeaponBoxs);
  const isPublic = !!formula.IsPublicStatus;
  const hasResults = !!results.data?.PageResult?.length;
  return (
    <View style={{ flex: 1 }}>
      <ScrollView contentContainerStyle={{ paddingBottom: 24 }}>
        <RecipeHeader formula={formula} />
        <Section
          isOpenFirst
          title={`${t('materials')} ${length}/${length}`}
          note={`${t('estimated_cost')}${moneyAsGiven(formula.EstimatedCost)}`}
        >
          {formula.MaterialFromWeaponBoxs?.map((group, at) => (
            <CollectionBlock
              key={`${groupHashName(group)} ${at}`}
              group={group}
              requestFor={canPublishPurchase ? formulaID : undefined}
            />
          ))}
        </Section>
        <Section isOpenFirst title={t('simulated_result')}>
          {formula.ResultFromWeaponBoxs?.map((group, at) => (
            <CollectionBlock key={`${groupHashName(group)} ${at}`} group={group} isOutcome />
          ))}
        </Section>
        {/* The key remounts the section, so that it expands once there are results. */}
        <Section key={hasResults ? 'some' : 'none'} isOpenFirst={hasResults} title={t('simulated_result_display')}>
          {results.failure ? (
            <FailedPart style={{ margin: 15 }} />
          ) : (
            <RealResults results={results.data?.PageResult ?? []} />
          )}
        </Section>
        <Section title={t('amendant_record')}>
          {changes.failure ? <FailedPart style={{ margin: 15 }} /> : <ChangeRecords records={changes.data ?? []} />}
        </Section>
      </ScrollView>
      {isOwn && isShowBottom && (
        <BottomBar>
          <Button
            title={t('trade_make_private')}
            isMain={false}
            isBusy={hide.isBusy}
            onPress={() => (isPublic ? void hide.run() : ToastUtil.showText(t('trade_make_private_tip')))}
            titleStyle={{ color: isPublic ? colours.MainTitleColor : colours.LightGrayTitleColor }}
            style={{ flex: 1 }}
          />
          <Button
            title={t('trade_edit')}
            isBusy={revise.isBusy}
            onPress={() => void revise.run()}
            style={{ flex: 1 }}
          />
        </BottomBar>
      )}
      <PopupView
        visible={open === 'menu'}
        options={options.map(({ title }) => title)}
        style={{ width: 130 }}
        showNoticeY={topBarHeight}
        showNoticeX={12}
        arrowPosition={ArrowPosition.TopRight}
        closePopup={close}
        onTapOption={(_title, index) => {
          close();
          options[index]?.act();
        }}
      />
      <ShareGoodsModal
        visible={open === 'share'}
        codeType={6}
        codeWord={String(formulaID)}
        goodsName={formula.FormulaDescribe}
        imgUrl={formula.MaxResultImg}
        tapClose={close}
      />
      <ReportRecipeDetailAlert
        visible={open === 'report'}
        closeClick={close}
        sendReport={(ReportType, ReportDesscribe) => callApi(reportFormula, { formulaID, ReportType, ReportDesscribe })}
      />
    </View>
  );
}
