import { View } from 'react-native';
import { AppText, type AppTextProps } from './AppText';
import { Price, type PriceProps } from './Price';

interface NamedPriceProps extends PriceProps {
  name: string;
  nameSize?: AppTextProps['size'];
  nameTone?: AppTextProps['tone'];
}

/**
 * An amount behind its name. Where one line is too short for both, it has the next one. In browsers, a name with `numberOfLines={1}` would
 * lose the space at its end.
 */
export const NamedPrice = ({ name, nameSize = 'tiny', nameTone = 'sub', ...price }: NamedPriceProps) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' }}>
    <AppText size={nameSize} tone={nameTone}>
      {name}
    </AppText>
    <Price {...price} />
  </View>
);
