import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { locate } from '@/components/forms/position';
import { BottomBar } from '@/components/layout/BottomBar';
import { FactRow } from '@/components/layout/FactRow';
import { AppText } from '@/components/text/AppText';
import { firstFilled } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import type { IntegrityRouteParams } from '@/trade/actions/integrity';
import { applyForIntegrity, getApplicant } from './api';
import { ProgrammePage } from './ProgrammePage';
import { canCommit, formRefusal, MOST_ACCOUNTS, needsContact, type Contact } from './form';
import { AccountsSection, ContactSection, Section } from './sections';
import { useApplicant } from './useApplicant';

const openArticle = (title: string, contentNo: number) => frontPage().push('/HelpByTypeDetails', { title, contentNo });

/** The application for a level of the trust programme. */
export default function ApplyIntegrityPassage() {
  const { level = 1, applyInfo } = useParams('/ApplyIntegrityPassage') ?? {};
  // Remounts for another application, since the result's page can open this one again.
  return <ApplicationForLevel key={`${level} ${applyInfo?.ID}`} level={level} applyInfo={applyInfo} />;
}

type ApplicationForLevelProps = Pick<IntegrityRouteParams, 'applyInfo'> & { level: number };

function ApplicationForLevel({ level, applyInfo }: ApplicationForLevelProps) {
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const applicant = useApplicant();
  const { certificate, known } = applicant;
  const accounts = (useStored('STEAMINFOLIST') ?? []).slice(0, MOST_ACCOUNTS);

  const [id, setId] = useState(applyInfo?.ID);
  const [contact, setContact] = useState<Contact>({
    pictures: applyInfo?.UpImgs ?? [],
    contactName: applyInfo?.StandbyName ?? '',
    contactPhone: applyInfo?.StandbyPhone ?? '',
  });
  const [typed, setTyped] = useState('');
  const [hasAgreed, setAgreed] = useState(false);
  const form = { level, accounts, ...contact, typed, hasAgreed };

  const commit = useAction(async () => {
    Keyboard.dismiss();
    if (!known) return applicant.askForName();
    // The emergency contact must be another person than the user.
    const self = needsContact(level) ? await callApi(getApplicant) : undefined;
    const refusal = formRefusal(form, self);
    if (refusal) return ToastUtil.showLongText(t(refusal));
    if (!(await applicant.needFace())) return;
    const position = await locate(page);
    if (!position || !page.isInFront()) return;
    const { Flag, IntegrityInfo } = await callApi(applyForIntegrity, {
      StandbyName: contact.contactName,
      StandbyPhone: contact.contactPhone,
      UpImgs: [...contact.pictures],
      Location_X: position.longitude,
      Location_Y: position.latitude,
      PayType: level,
      ...(id && { Id: id }),
    });
    // If the response has no id, the application keeps the one it had.
    setId(firstFilled(IntegrityInfo?.ID, id));
    if (Flag === 2) page.navigate('/OpenHonestySignatureView');
    else if (Flag === 9) page.navigate('/OpenHonestyResultView', { isUp: false });
  });

  return (
    <ProgrammePage
      bottom={
        <BottomBar
          above={
            <AgreementRow
              isOn={hasAgreed}
              onChange={setAgreed}
              links={[
                { title: t('policy_of_inyehrity'), onOpen: () => openArticle(t('policy_of_inyehrity1'), 124) },
                { title: t('login_policy_with_bracket'), onOpen: () => openArticle(t('login_policy'), 102) },
              ]}
            />
          }
        >
          <Button
            title={t('commit')}
            isDisabled={!canCommit(form, t('copy_past_content'))}
            isBusy={commit.isBusy || applicant.isBusy}
            onPress={() => void commit.run()}
          />
        </BottomBar>
      }
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
        <Info size={14} color={colours.SubTitleColor} />
        <AppText size="small" tone="sub" style={{ flex: 1 }}>
          {t('stand_tip')}
        </AppText>
      </View>

      <Section title={t('cxt_auth')}>
        <AppText bold>{t('sfz_auth')}</AppText>
        <View style={{ marginHorizontal: -space.l }}>
          <FactRow title={t('stand_name')} value={known?.RealName ?? '--'} />
          <FactRow title={t('stand_card_num')} value={known?.CardNo ?? '--'} />
        </View>
        {certificate.failure && (
          <Touchable onPress={() => void certificate.refresh()}>
            <AppText tone="theme">{`${t('load_failed')} · ${t('try_again')}`}</AppText>
          </Touchable>
        )}
      </Section>
      <AccountsSection accounts={accounts} />
      {needsContact(level) && <ContactSection contact={contact} onChange={setContact} />}
      <Section>
        <AppText style={{ lineHeight: 21 }}>
          {t('read_past_content_tip')}
          <AppText tone="price">{t('copy_past_content')}</AppText>”
        </AppText>
        <TextField value={typed} onChangeText={setTyped} placeholder={t('integrity_statement')}>
          <Touchable onPress={() => setTyped(t('copy_past_content'))} style={{ padding: space.m }}>
            <AppText tone="theme">{t('copy_past')}</AppText>
          </Touchable>
        </TextField>
      </Section>
    </ProgrammePage>
  );
}
