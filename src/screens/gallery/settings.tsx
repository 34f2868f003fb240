import { useState } from 'react';
import { View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { ActionRow, LeftTextRightTextAndImgView, RowGroup, SwitchRow } from '@/components/forms/SettingRows';
import { CodeInputView, PhoneInputView } from '@/components/forms/SmsInputs';
import { CommonE6432D } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { useCountdown, type Target } from '@/core/helpers/useCountdown';
import { Sample } from './Sample';
import type { Section } from './sections';

function Rows() {
  const [isOn, setOn] = useState(true);
  return (
    <Sample name="RowGroup, LeftTextRightTextAndImgView, SwitchRow, ActionRow" isBare>
      <View style={{ gap: space.l }}>
        <RowGroup title="通用" tip="开启后立即生效">
          <SwitchRow title="消息提醒" isOn={isOn} onChange={setOn} />
          <LeftTextRightTextAndImgView title="头像" end={<Avatar address={undefined} size={36} />} />
          <LeftTextRightTextAndImgView
            title="检查更新"
            value="发现新版本"
            showBadge
            showDetail
            onPress={() => ToastUtil.showText('LeftTextRightTextAndImgView')}
          />
          <LeftTextRightTextAndImgView title="如何购买饰品？" id="107" />
        </RowGroup>
        <RowGroup>
          <ActionRow title="退出登录" colour={CommonE6432D} onPress={() => ToastUtil.showText('ActionRow')} />
        </RowGroup>
      </View>
    </Sample>
  );
}

function Codes() {
  const [target, setTarget] = useState<Target>();
  const left = useCountdown(target);
  return (
    <Sample name="PhoneInputView, CodeInputView">
      <View style={{ gap: space.m }}>
        <PhoneInputView onChangePhoneText={() => undefined} />
        <CodeInputView
          onChangeCodeText={() => undefined}
          sendPhoneCode={() => setTarget({ inSeconds: 60, since: Date.now() })}
          countSecond={left}
        />
      </View>
    </Sample>
  );
}

export const settingSections: Section[] = [
  { title: 'Settings', draw: Rows },
  { title: 'Code by text message', draw: Codes },
];
