import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';
import GraduationCap from 'lucide-react-native/icons/graduation-cap';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { RowGroup } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { locate } from '@/components/forms/position';
import { FactRow } from '@/components/layout/FactRow';
import { GradientView } from '@/components/layout/GradientView';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { Outcome } from '@/components/states/Outcome';
import { AppText } from '@/components/text/AppText';
import { openFaceCheck, passFaceCheck } from '@/core/account/faceVerification';
import { getTip } from '@/core/api/tips';
import { getCertified } from '@/core/api/verification';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { certifyStudent, getSchools, getStudentCertificate, type SchoolRow, type StudentCertRecord } from './api';
import { isBeingVerified, stateOf } from './student';

/** The state of the user's student certification, or the form for a new one. */
export default function StudentAuth() {
  const page = usePage();
  const t = useTexts();
  const certified = useApiQuery(getCertified, undefined);
  // Some servers send `IsCertificate` as a number.
  const isCertified = certified.data && !!certified.data.IsCertificate;
  const askForName = useEffectEvent(async () => {
    const question = { title: t('wenxintishi'), message: t('spb_auth_name_please'), sure: t('spb_auth_name') };
    if (await page.ask(question)) page.push('/RealNameAuth');
  });
  useEffect(() => {
    if (isCertified === false) void askForName();
  }, [isCertified]);
  const result = useApiQuery(getStudentCertificate, undefined, { when: isCertified === true });
  // Set by the button "verify again".
  const [isNew, setNew] = useState(false);
  // The server may refuse the request, which means that there is no certification. The form then stays while the
  // request is repeated.
  const [unsaid, setUnsaid] = useState<StudentCertRecord>();
  if (result.failure && !result.failure.isUnreached && !unsaid) setUnsaid({ State: -1 });
  const record = result.data ?? unsaid;
  const schools = useApiQuery(getSchools, undefined, { quiet: true, empty: [] }).data ?? [];
  useHeader({
    right: <HeaderLink title={t('yanzhengjilu')} onPress={() => page.push('/StudentAuthRecords')} />,
  });

  const sent = () => {
    setNew(false);
    // Avoids showing the state of the previous application until the new one has loaded.
    setUnsaid({ State: 0 });
    editResponse(getStudentCertificate, undefined, () => ({ State: 0 }));
    void result.refresh();
  };
  const query = certified.failure ? certified : result;
  return (
    <FormPage contentContainerStyle={{ padding: 0, gap: space.l }}>
      <StudentHeader />
      {isNew || record?.State === -1 ? (
        <StudentForm schools={schools} onSent={sent} />
      ) : record ? (
        <StudentState record={record}>
          {!isBeingVerified(record) && (
            <Button
              title={t('student_verify_again')}
              onPress={() => setNew(true)}
              style={{ alignSelf: 'stretch', marginTop: space.l }}
            />
          )}
        </StudentState>
      ) : query.failure ? (
        <FailedView failure={query.failure} />
      ) : isCertified === false ? (
        <Button title={t('spb_auth_name')} onPress={() => page.push('/RealNameAuth')} style={{ margin: space.l }} />
      ) : (
        <LoadingView />
      )}
    </FormPage>
  );
}

export function StudentHeader() {
  const t = useTexts();
  return (
    <GradientView
      gradientString="linear-gradient(120deg, #6C8BFA, #3959DC)"
      style={{ height: 120, alignItems: 'center', justifyContent: 'center', gap: space.s }}
    >
      <GraduationCap size={40} strokeWidth={1.5} color={CommonWhite} />
      <AppText size="large" bold colour={CommonWhite}>
        {t('mine_zaixiaosheng')}
      </AppText>
    </GradientView>
  );
}

/** The state of a certification. The benefits of a valid one come from the server. */
export function StudentState({ record, children }: { record: StudentCertRecord; children?: ReactNode }) {
  const t = useTexts();
  const tip = useApiQuery(getTip, { tipType: 16 }, { when: record.State === 1, quiet: true }).data;
  const { isGood, title, about, enrolment } = stateOf(record, t, tip);
  return (
    <Outcome isGood={isGood} title={title} about={about}>
      {enrolment && (
        <View style={{ alignSelf: 'stretch', paddingTop: space.l }}>
          <RowGroup>
            <FactRow title={t('xuejizhuangtai')} value={enrolment.state} />
            <FactRow title={t('biyeshijian')} value={enrolment.until} />
          </RowGroup>
        </View>
      )}
      {children}
    </Outcome>
  );
}

interface StudentFormProps {
  schools: readonly SchoolRow[];
  onSent: () => void;
}

function StudentForm({ schools, onSent }: StudentFormProps) {
  const page = usePage();
  const t = useTexts();
  const [code, setCode] = useState('');

  const hasArrived = async () => {
    const record = await callApi(getStudentCertificate, undefined, { quiet: true });
    return !!record && isBeingVerified(record);
  };
  const apply = useAction(async () => {
    Keyboard.dismiss();
    if (!code.trim()) return ToastUtil.showText(t('pleaseinputcode'));
    const position = await locate(page);
    if (!position) return;
    const check = await openFaceCheck(page, { Source: 1 });
    if (check.IsFace) {
      const question = { title: t('wenxintishi'), message: t('pleasefaceauth'), sure: t('mine_go_to_verify') };
      if (!(await page.ask({ ...question, maskClosable: false }))) return;
      if (!(await passFaceCheck(check))) return ToastUtil.showLongText(t('face_auth_fail'));
    }
    const sent = { verifyCode: code, certifyId: check.Params, ...position };
    await callApi(certifyStudent, sent, { ifUnanswered: onSent, hasArrived });
    onSent();
  });
  return (
    <View style={{ paddingHorizontal: space.l, gap: space.l }}>
      <TextField
        value={code}
        onChangeText={setCode}
        placeholder={t('inputstudentcode')}
        autoCapitalize="none"
        autoCorrect={false}
        style={{ height: 50 }}
      />
      <Button title={t('student_verify')} isBusy={apply.isBusy} onPress={() => void apply.run()} />
      {schools.length > 0 && <Schools schools={schools} />}
    </View>
  );
}

const ROW = 36;
const SHOWN = 5;

/** The schools without a higher limit. A long list scrolls separately. */
function Schools({ schools }: { schools: readonly SchoolRow[] }) {
  const colours = useColours();
  const t = useTexts();
  const list = useRef<ScrollView>(null);
  const count = schools.length;
  useEffect(() => {
    if (count <= SHOWN) return undefined;
    let row = 0;
    const timer = setInterval(() => {
      row = (row + 1) % count;
      list.current?.scrollTo({ y: row * ROW, animated: true });
    }, 1200);
    return () => clearInterval(timer);
  }, [count]);
  return (
    <View style={{ borderRadius: corner.l, overflow: 'hidden', backgroundColor: colours.ItemBackGroundColor }}>
      <AppText bold align="center" style={{ padding: space.m, backgroundColor: colours.TagBackGroundColor }}>
        {t('schools_without')}
      </AppText>
      <ScrollView
        ref={list}
        scrollEnabled={false}
        showsVerticalScrollIndicator={false}
        style={{ height: ROW * Math.min(count, SHOWN) }}
      >
        {schools.map(({ SchoolName, Majors }) => (
          <View
            key={`${SchoolName} ${Majors}`}
            style={{
              height: ROW,
              paddingHorizontal: space.m,
              gap: space.m,
              flexDirection: 'row',
              alignItems: 'center',
              borderBottomWidth: 0.5,
              borderColor: colours.separatorColor,
            }}
          >
            <AppText size="small" numberOfLines={2} style={{ flex: 1 }}>
              {SchoolName}
            </AppText>
            <AppText size="small" tone="light" fits style={{ maxWidth: '45%' }} align="right">
              {Majors}
            </AppText>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}
