import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import X from 'lucide-react-native/icons/x';
import { FormScroll } from '@/components/forms/FormPage';
import { ModalContainer } from '@/components/overlays/Dialog';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';

/** The width of the screen below that stays visible. A tap on it closes the filter. */
const STRIP = 56;
const INDEX = 72;

/** The width of a section's content, for controls in columns. */
export const useContentWidth = (): number => useScreen().width - STRIP - INDEX - 2 * space.m;

export interface FilterSection<Id extends string> {
  id: Id;
  title: string;
  /** The names of what is chosen in it. */
  chosen?: readonly string[];
}

interface FrameProps {
  title?: string;
  children: ReactNode;
}

interface IndexProps<Id extends string> {
  /** Each shows a `SectionPage` or a list. While there are none, there is no index. */
  sections: readonly FilterSection<Id>[];
  current: Id | undefined;
  onSelect: (section: Id) => void;
}

/** A filter without sections is one page of controls. */
type ContentProps<Id extends string> = (IndexProps<Id> | { [Name in keyof IndexProps<Id>]?: never }) & {
  /** On which side the index is. */
  index?: 'left' | 'right';
  /** Takes the list's filter back. The panel has closed by then. */
  onReset: () => void;
  /** Gives the list what was chosen. The panel has closed by then. */
  onSure: () => void;
  /** A further button, at the left of both. */
  button?: ReactNode;
  children: ReactNode;
};

/**
 * The filter over a screen, on an `overlay` route of its own, which it closes. The route's parameters bring the list's filter, and a function
 * that sets it.
 */
export const FilterPanel = <Id extends string>({ title, ...content }: FrameProps & ContentProps<Id>) => (
  <FilterFrame title={title}>
    <FilterContent {...content} />
  </FilterFrame>
);

/** A filter that has to load opens the frame first, and fills it afterwards. */
export function FilterFrame({ title, children }: FrameProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  return (
    <ModalContainer
      isInScreen
      animationType="side"
      label={title}
      onClose={page.close}
      contentStyle={{
        flex: 1,
        marginLeft: STRIP,
        paddingTop: insets.top,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {title !== undefined && (
        <View style={{ height: topBarHeight, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}>
          <Touchable
            label={t('close')}
            onPress={page.close}
            style={{
              position: 'absolute',
              left: 0,
              width: 44,
              height: 44,
              alignItems: 'center',
              justifyContent: 'center',
            }}
          >
            <X size={20} color={colours.MainTitleColor} />
          </Touchable>
          <AppText size="title" bold role="heading">
            {title}
          </AppText>
        </View>
      )}
      {children}
    </ModalContainer>
  );
}

/** An index of sections, the selected section, and the buttons that reset and apply the filter. */
export function FilterContent<Id extends string>({
  sections,
  current,
  onSelect,
  index = 'left',
  onReset,
  onSure,
  button,
  children,
}: ContentProps<Id>) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const end = (tell: () => void) => {
    page.close();
    tell();
  };
  return (
    <>
      <View style={{ flex: 1, flexDirection: index === 'left' ? 'row' : 'row-reverse' }}>
        {!!sections?.length && <SectionIndex sections={sections} current={current} onSelect={onSelect} />}
        <View style={{ flex: 1 }}>{sections ? children : <SectionPage>{children}</SectionPage>}</View>
      </View>
      <View
        style={{
          flexDirection: 'row',
          gap: space.s,
          padding: space.s,
          paddingBottom: space.s + insets.bottom,
          borderTopWidth: 1,
          borderColor: colours.separatorColor,
        }}
      >
        {button}
        <Button title={t('sy_reset')} isMain={false} height={40} onPress={() => end(onReset)} style={{ flex: 1 }} />
        <Button title={t('sure')} height={40} onPress={() => end(onSure)} style={{ flex: 1 }} />
      </View>
    </>
  );
}

/** The titles of sections or groups, below each other beside the selected one. */
export function SectionIndex<Id extends string>({ sections, current, onSelect }: IndexProps<Id>) {
  const colours = useColours();
  return (
    <ScrollView
      role="tablist"
      showsVerticalScrollIndicator={false}
      style={{ flexGrow: 0, width: INDEX, backgroundColor: colours.BackGroundColor }}
    >
      {sections.map((section) => (
        <IndexRow
          key={section.id}
          section={section}
          isCurrent={section.id === current}
          onPress={() => onSelect(section.id)}
        />
      ))}
    </ScrollView>
  );
}

/** A section's title, with what is chosen in it below. */
function IndexRow({
  section: { title, chosen },
  isCurrent,
  onPress,
}: {
  section: FilterSection<string>;
  isCurrent: boolean;
  onPress: () => void;
}) {
  const colours = useColours();
  const summary = chosen?.filter(Boolean).join(' · ');
  return (
    <Touchable
      role="tab"
      aria-selected={isCurrent}
      hitSlop={0}
      onPress={onPress}
      style={{
        minHeight: 56,
        paddingHorizontal: space.xs,
        paddingVertical: space.xs,
        gap: 1,
        justifyContent: 'center',
        backgroundColor: isCurrent ? colours.ItemBackGroundColor : undefined,
      }}
    >
      {isCurrent && (
        <View
          style={{
            position: 'absolute',
            left: 0,
            width: 3,
            height: 16,
            borderTopRightRadius: 3,
            borderBottomRightRadius: 3,
            backgroundColor: colours.ThemeColor,
          }}
        />
      )}
      <AppText size="small" align="center" tone={isCurrent || summary ? 'theme' : 'sub'} numberOfLines={2}>
        {title}
      </AppText>
      {!!summary && (
        <AppText size="tiny" align="center" tone="theme" numberOfLines={2} style={{ lineHeight: 13 }}>
          {summary}
        </AppText>
      )}
    </Touchable>
  );
}

/** A section's controls, which scroll on their own. */
export const SectionPage = ({ children }: { children: ReactNode }) => (
  <FormScroll contentContainerStyle={{ padding: space.m, paddingTop: 0 }}>{children}</FormScroll>
);

/** A heading above controls, with a "clear" button where `onClear` is given. */
export function SectionTitle({
  title,
  onClear,
  children,
}: {
  title: string;
  onClear?: () => void;
  children?: ReactNode;
}) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ height: 48, flexDirection: 'row', alignItems: 'center', gap: space.s }}>
      <AppText bold numberOfLines={2} style={{ flex: 1 }}>
        {title}
      </AppText>
      {children}
      {onClear && (
        <Touchable
          label={`${t('sy_clear')} ${title}`}
          onPress={onClear}
          style={{
            height: 24,
            paddingHorizontal: space.s,
            borderRadius: 12,
            borderWidth: 1,
            borderColor: colours.separatorColor,
            justifyContent: 'center',
          }}
        >
          <AppText size="small" tone="sub">
            {t('sy_clear')}
          </AppText>
        </Touchable>
      )}
    </View>
  );
}
