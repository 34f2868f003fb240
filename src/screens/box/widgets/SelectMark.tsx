import { View } from 'react-native';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { CommonWhite } from '@/core/theme/colours';
import { accent } from '../colours';

/** The checkmark in the corner of a picture that can be selected. */
export function SelectMark({ isSelected }: { isSelected: boolean }) {
  const Mark = isSelected ? CircleCheck : Circle;
  return (
    <View style={{ position: 'absolute', top: 6, right: 6 }}>
      <Mark size={20} color={CommonWhite} fill={isSelected ? accent : 'rgba(6, 15, 27, 0.4)'} />
    </View>
  );
}
