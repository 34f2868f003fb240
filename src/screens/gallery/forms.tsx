import { useState } from 'react';
import { View } from 'react-native';
import Mail from 'lucide-react-native/icons/mail';
import { PictureGrid } from '@/components/forms/PictureGrid';
import { PriceInput } from '@/components/forms/PriceInput';
import { RowGroup } from '@/components/forms/SettingRows';
import { SignaturePadView } from '@/components/forms/SignaturePadView';
import { Stepper } from '@/components/forms/Stepper';
import { TextField } from '@/components/forms/TextField';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { Sample } from './Sample';
import type { Section } from './sections';

function Fields() {
  const colours = useColours();
  const [text, setText] = useState('');
  const [remark, setRemark] = useState('传家宝');
  const [price, setPrice] = useState('1280.5');
  const [count, setCount] = useState<number | undefined>(2);
  return (
    <>
      <Sample name="TextField, PriceInput">
        <View style={{ gap: space.m }}>
          <TextField
            value={text}
            onChangeText={setText}
            placeholder="邮箱"
            start={<Mail size={17} color={colours.LightGrayTitleColor} style={{ marginLeft: space.m }} />}
          />
          <TextField value={remark} onChangeText={setRemark} placeholder="备注" multiline showsCount maxLength={40} />
          <PriceInput value={price} onChangeText={setPrice} placeholder="请输入价格" />
        </View>
      </Sample>
      <Sample name="kind plain, in a RowGroup" isBare>
        <RowGroup>
          <TextField
            kind="plain"
            value={text}
            onChangeText={setText}
            placeholder="邮箱"
            style={{ paddingHorizontal: space.l }}
          />
          <PriceInput
            kind="plain"
            value={price}
            onChangeText={setPrice}
            placeholder="请输入价格"
            style={{ paddingHorizontal: space.l }}
          />
        </RowGroup>
      </Sample>
      <Sample name="Stepper">
        <Stepper label="数量" value={count} onChange={setCount} least={1} most={10} />
      </Sample>
    </>
  );
}

function Pictures() {
  const [pictures, setPictures] = useState<string[]>([]);
  return (
    <>
      <Sample name="PictureGrid">
        <PictureGrid pictures={pictures} onChange={setPictures} maximum={5} maxMegabytes={8} />
      </Sample>
      <Sample name="SignaturePadView">
        <SignaturePadView />
      </Sample>
    </>
  );
}

export const formSections: Section[] = [
  { title: 'Text fields', draw: Fields },
  { title: 'Pictures and signatures', draw: Pictures },
];
