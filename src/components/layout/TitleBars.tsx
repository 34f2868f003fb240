import { View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { topBarHeight } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

function TitleBar({ title, colour, backgroundColor }: { title: string; colour: string; backgroundColor?: string }) {
  const t = useTexts();
  return (
    <View style={{ height: topBarHeight, flexDirection: 'row', alignItems: 'center', backgroundColor }}>
      <Touchable
        label={t('back')}
        hitSlop={0}
        onPress={() => Router.pop()}
        style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
      >
        <ArrowLeft size={22} color={colour} />
      </Touchable>
      <AppText
        size="title"
        bold
        colour={colour}
        align="center"
        numberOfLines={1}
        accessibilityRole="header"
        style={{ flex: 1, marginRight: 44 }}
      >
        {title}
      </AppText>
    </View>
  );
}

/** A white title and back arrow, for use over a picture or a page. */
export const BackAndTitleView = ({ title }: { title: string }) => <TitleBar title={title} colour={CommonWhite} />;

/** The same title bar in the theme's colours, with a background. */
export function BackBalckAndTitleView({ title }: { title: string }) {
  const colours = useColours();
  return <TitleBar title={title} colour={colours.MainTitleColor} backgroundColor={colours.ItemBackGroundColor} />;
}
