import { View } from 'react-native';
import { Picture } from '@/components/images/Picture';
import { gradient } from '@/components/layout/GradientView';
import { corner } from '@/core/theme/design';

interface CasePictureProps {
  address: string | undefined;
  width?: number;
  height?: number;
  isOrange?: boolean;
}

const lit = (colour: string) =>
  gradient(`radial-gradient(ellipse 80% 90% at 50% 100%, rgba(${colour}, 0.4), rgba(${colour}, 0.06) 70%)`);

/** The framed picture of a case. */
export const CasePicture = ({ address, width = 66, height = 50, isOrange = false }: CasePictureProps) => (
  <View
    style={[
      {
        width: width + 8,
        height: height + 8,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: corner.s,
        borderWidth: 1,
        borderColor: isOrange ? 'rgba(246, 112, 39, 0.4)' : 'rgba(0, 174, 255, 0.3)',
      },
      lit(isOrange ? '246, 112, 39' : '0, 140, 255'),
    ]}
  >
    <Picture address={address} width={width} height={height} />
  </View>
);
