import { useState } from 'react';
import { View } from 'react-native';
import Bell from 'lucide-react-native/icons/bell';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { AdBannerCarousel } from '@/components/images/AdBannerCarousel';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { CommonNotice } from '@/components/text/CommonNotice';
import { TipStrip } from '@/components/text/TipStrip';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { CustomGestureBtn } from '@/components/buttons/CustomGestureBtn';
import { CustomOperateBtn } from '@/components/buttons/CustomOperateBtn';
import { Chips } from '@/components/filter/Chips';
import type { Pair } from '@/components/filter/RangeInput';
import { RangeSection } from '@/components/filter/RangeSection';
import { GradientView } from '@/components/layout/GradientView';
import { Highlighted } from '@/components/text/Highlighted';
import { HomeChangeGame } from '@/components/overlays/HomeChangeGame';
import { DelayNotice } from '@/components/states/Delay';
import { LoadingWrapper } from '@/components/states/LoadingWrapper';
import {
  BindSteamBindSteamView,
  CommonListViewFooter,
  CommonLoadingEmptyView,
  CommonLoginEmptyView,
  type FooterState,
} from '@/components/states/placeholders';
import { NamedPrice } from '@/components/text/NamedPrice';
import { Price } from '@/components/text/Price';
import { RotationAnimation } from '@/components/states/RotationAnimation';
import { SearchField } from '@/components/forms/SearchField';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { TickRow } from '@/components/forms/TickRow';
import { BackAndTitleView, BackBalckAndTitleView } from '@/components/layout/TitleBars';
import { AppText } from '@/components/text/AppText';
import { usePage } from '@/core/navigation/page';
import type { Question } from '@/core/navigation/questions';
import { useApiQuery } from '@/core/net/queries';
import { getAdverts, getScrollNotices } from '@/core/api/notices';
import { useColours } from '@/core/theme/colours';
import { mainGradient, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { checkInputMaxPrice } from '@/core/helpers/typing';
import { Sample } from './Sample';
import type { Section } from './sections';

const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.m } as const;

function Buttons() {
  const said = (text: string) => () => ToastUtil.showText(text);
  return (
    <>
      <Sample name="Button">
        <View style={{ gap: space.m }}>
          <Button title="购买" onPress={said('Button')} />
          <View style={row}>
            <Button title="下架" isMain={false} onPress={said('Button')} style={{ flex: 1 }} />
            <Button title="提交" isBusy style={{ flex: 1 }} />
            <Button title="已售出" isDisabled style={{ flex: 1 }} />
          </View>
        </View>
      </Sample>
      <Sample name="CustomOperateBtn, CustomGestureBtn">
        <View style={row}>
          <CustomOperateBtn
            title="改价"
            gradientColors={mainGradient}
            minWidth={64}
            tapAction={said('CustomOperateBtn')}
          />
          <CustomOperateBtn title="下架" borderColor="#ABB4C7" titleStyle={{ color: '#848B9E' }} minWidth={64} />
          <CustomOperateBtn
            title="参与"
            gradientColors={['#F59A23', '#FF604A']}
            timerItem={{ FurnaceID: '1', RemainingTime: 3725 }}
            timerClose={said('timerClose')}
          />
          <CustomGestureBtn
            title="全选"
            gradientString="linear-gradient(90deg, #5474F4 0%, #3959DC 100%)"
            style={{ height: 32 }}
          />
        </View>
      </Sample>
      <Sample name="ClickImageView, Price">
        <View style={row}>
          <ClickImageView icon={Bell} label="Bell" count={3} onPress={said('ClickImageView')} />
          <ClickImageView icon={Bell} label="Bell" count={120} onPress={said('ClickImageView')} />
          <Price amount={1280.5} />
          <Price amount={12.3} size={18} unit="/天" />
          <Price amount={0.07} size={14} tone="main" />
          <NamedPrice name="参考价：" amount={1280.5} size={14} />
        </View>
      </Sample>
      <Sample name="GradientView, CommonSeparator">
        <GradientView
          colors={mainGradient}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={{ height: 40, marginBottom: space.m, borderRadius: 8 }}
        />
        <CommonSeparator />
      </Sample>
    </>
  );
}

const colourNames = ['红色', '蓝色', 'Field-Tested', 'Specialist Gloves'];

function Choices() {
  const [chosen, setChosen] = useState<string[]>([]);
  const [range, setRange] = useState<Pair>(['', '']);
  const [word, setWord] = useState('ak neon');
  const [isTicked, setTicked] = useState(true);
  return (
    <>
      <Sample name="Chips, TickRow">
        <Chips
          options={colourNames.map((name) => ({ id: name, title: name }))}
          isOn={(name) => chosen.includes(name)}
          onPress={(name) =>
            setChosen(chosen.includes(name) ? chosen.filter((each) => each !== name) : [...chosen, name])
          }
        />
        <TickRow label="下次不再提示" isOn={isTicked} onChange={setTicked} />
      </Sample>
      <Sample name="RangeSection">
        <RangeSection
          title="价格区间"
          values={range}
          onChange={setRange}
          filter={checkInputMaxPrice}
          placeholders={['最低价', '最高价']}
          presets={[{ title: '500-5000', bounds: ['500', '5000'] }]}
        />
      </Sample>
      <Sample name="SearchField, Highlighted">
        <SearchField
          text={word}
          onChange={setWord}
          onSearch={() => ToastUtil.showText(word)}
          onClear={() => setWord('')}
          placeholder="搜索"
          style={{ marginBottom: space.m }}
        />
        <Highlighted text="AK-47 | Neon Rain Alley" search={word} />
      </Sample>
    </>
  );
}

const questions: Record<string, Question> = {
  message: { message: '确定要下架这件饰品吗？' },
  'title and remark': {
    title: '购买须知',
    message: '饰品将在卖家发货后进入您的Steam库存。',
    textAlign: 'left',
    sunMessage: '请勿离线交易',
    cancel: '',
    sure: '知道了',
  },
  markup: {
    title: '服务说明',
    htmlString: '<p>交易由平台<strong>全程担保</strong>，详见<a href="https://example.com/help">帮助中心</a>。</p>',
    cancel: '',
    sure: '知道了',
  },
};

function Questions() {
  const page = usePage();
  return (
    <View style={row}>
      {Object.entries(questions).map(([name, question]) => (
        <Button key={name} title={name} isMain={false} height={36} onPress={() => void page.ask(question)} />
      ))}
    </View>
  );
}

function Headers() {
  return (
    <>
      <GradientView colors={['#2B3566', '#4B6CF3']}>
        <CommonNavigationHeader
          title="CommonNavigationHeader"
          rightButton={<ClickImageView icon={Bell} label="Bell" tintColor="#FFFFFF" onPress={() => undefined} />}
        />
      </GradientView>
      <GradientView colors={['#2B3566', '#4B6CF3']}>
        <BackAndTitleView title="BackAndTitleView" />
      </GradientView>
      <BackBalckAndTitleView title="BackBalckAndTitleView" />
    </>
  );
}

function TabTops() {
  const notices = useApiQuery(getScrollNotices, { noticeType: 1 }).data?.NoticeList ?? [];
  const adverts = useApiQuery(getAdverts, { adTypes: '9' }).data?.ADList?.MobileBuyAdList ?? [];
  const [isChoosing, setChoosing] = useState(false);
  const close = () => setChoosing(false);
  return (
    <>
      <CommonNotice noticeList={notices} onTap={ToastUtil.showText} />
      <TipStrip>出售价格不得低于参考价的80%</TipStrip>
      <AdBannerCarousel
        bannerData={adverts}
        openLink={ToastUtil.showText}
        style={{ height: 80, borderRadius: 8, overflow: 'hidden' }}
      />
      <Button title="HomeChangeGame" isMain={false} height={36} onPress={() => setChoosing(true)} />
      <HomeChangeGame visible={isChoosing} tapGame={close} closeClick={close} />
    </>
  );
}

function RowsAndBars() {
  const colours = useColours();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Sample name="SwipeRow">
        <SwipeRow
          actions={[{ label: 'Delete', icon: Trash2, onPress: () => setOpen(false) }]}
          isOpen={isOpen}
          onChange={setOpen}
          showsHint
        >
          <AppText style={{ padding: space.l, backgroundColor: colours.ItemBackGroundColor }}>
            向左滑动 · Slide to the left
          </AppText>
        </SwipeRow>
      </Sample>
      <Sample name="BottomBar">
        <BottomBar>
          <Price amount={577.5} size={20} style={{ flex: 1 }} />
          <Button title="立即支付" height={40} />
        </BottomBar>
        <BottomBar>
          <Button title="发布求购" />
        </BottomBar>
      </Sample>
    </>
  );
}

const footers: FooterState[] = ['loading', 'end', 'login', 'failed'];

function Placeholders() {
  return (
    <>
      <Sample name="CommonListViewFooter">
        {footers.map((state) => (
          <CommonListViewFooter key={state} state={state} height={40} />
        ))}
      </Sample>
      <Sample name="CommonLoadingEmptyView">
        <CommonLoadingEmptyView />
      </Sample>
      <Sample name="CommonLoginEmptyView">
        <CommonLoginEmptyView clickLogin={() => undefined} />
      </Sample>
      <Sample name="BindSteamBindSteamView">
        <BindSteamBindSteamView type="出售" />
      </Sample>
      <Sample name="DelayNotice">
        <DelayNotice delay={{ isRepeatable: true }} />
      </Sample>
      <Sample name="LoadingWrapper, RotationAnimation">
        <View style={{ height: 160, flexDirection: 'row' }}>
          <LoadingWrapper isLoading>{null}</LoadingWrapper>
          <RotationAnimation />
        </View>
      </Sample>
    </>
  );
}

export const controlSections: Section[] = [
  { title: 'Buttons', draw: Buttons },
  { title: 'Choices', draw: Choices },
  { title: 'Questions', draw: Questions },
  { title: 'Headers', draw: Headers },
  { title: 'Notices, banners, games', draw: TabTops },
  { title: 'Rows and bars', draw: RowsAndBars },
  { title: 'Placeholders', draw: Placeholders },
];
