import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Settings2 from 'lucide-react-native/icons/settings-2';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { SectionTitle } from '@/components/filter/FilterPanel';
import {
  CommonListViewFooter,
  CommonLoadingEmptyView,
  FailedView,
  LoadingView,
} from '@/components/states/placeholders';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { useRowAction } from '@/core/net/actions';
import { type QueryResult } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { deleteSavedFilter, type ListedFilter } from '@/core/api/filters';
import type { GoodsLists } from '@/trade/goodsFilter/lists';
import { detailsOf } from './details';

interface SavedFiltersProps {
  saved: QueryResult<ListedFilter[]>;
  lists: GoodsLists;
  applied: string;
  onApply: (filter: ListedFilter) => void;
}

/** The user's saved filters for this list, which can be applied or deleted. */
export function SavedFilters({ saved, lists, applied, onApply }: SavedFiltersProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [isManaging, setManaging] = useState(false);
  const { data: filters = [], failure, latestFailure, isLoading, refresh } = saved;
  const Icon = isManaging ? Check : Settings2;

  const remove = useRowAction(async (ID, message: string) => {
    if (!(await page.ask({ title: t('kc_delete_my_fillter_tip'), message }))) return;
    // After a lost response, the reloaded list shows whether the filter was deleted.
    const stay = () => undefined;
    await ToastUtil.showLoading(callApi(deleteSavedFilter, { ID }, { ifUnanswered: stay }));
  });

  return (
    <View style={{ flex: 1, paddingHorizontal: space.m }}>
      <SectionTitle title={t('kc_fillter_style')}>
        {filters.length > 0 && (
          <Touchable
            onPress={() => setManaging(!isManaging)}
            style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs, height: 32 }}
          >
            <Icon size={14} color={colours.ThemeColor} />
            <AppText size="small" tone="theme">
              {t(isManaging ? 'mine_complete' : 'mine_manage')}
            </AppText>
          </Touchable>
        )}
      </SectionTitle>
      {/* Shown when the list couldn't be reloaded after a change, since the cards may be outdated. */}
      {latestFailure && !failure && <CommonListViewFooter state="failed" height={40} onRetry={() => void refresh()} />}
      {failure ? (
        <FailedView failure={failure} />
      ) : isLoading ? (
        <LoadingView />
      ) : !filters.length ? (
        <CommonLoadingEmptyView title={t('no_saved_filters')} />
      ) : (
        <ScrollView contentContainerStyle={{ gap: space.s, paddingBottom: space.m }}>
          {filters.map((filter) => (
            <SavedFilterCard
              key={filter.ID}
              filter={filter}
              lists={lists}
              isApplied={sameId(filter.ID, applied)}
              onApply={() => onApply(filter)}
              onDelete={isManaging ? () => void remove.run(filter.ID, filter.Name) : undefined}
            />
          ))}
        </ScrollView>
      )}
    </View>
  );
}

interface CardProps {
  filter: ListedFilter;
  lists: GoodsLists;
  isApplied: boolean;
  onApply: () => void;
  /** Deletes the filter. While the list is edited, this button replaces "apply". */
  onDelete?: () => void;
}

function SavedFilterCard({ filter, lists, isApplied, onApply, onDelete }: CardProps) {
  const colours = useColours();
  const t = useTexts();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={{ borderRadius: corner.m, borderWidth: 1, borderColor: isOpen ? '#6A82E5' : colours.separatorColor }}>
      <View
        style={{
          minHeight: 44,
          flexDirection: 'row',
          alignItems: 'center',
          paddingLeft: space.m,
          paddingRight: space.s,
          gap: space.xs,
        }}
      >
        <Touchable
          label={`${filter.Name}, ${t('filter_details')}`}
          aria-expanded={isOpen}
          hitSlop={0}
          onPress={() => setOpen(!isOpen)}
          style={{ flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.xs }}
        >
          <AppText numberOfLines={2} style={{ flexShrink: 1 }}>
            {filter.Name}
          </AppText>
          <ChevronDown
            size={16}
            color={colours.LightGrayTitleColor}
            style={{ flexShrink: 0, transform: [{ rotate: isOpen ? '180deg' : '0deg' }] }}
          />
        </Touchable>
        {onDelete ? (
          <Touchable
            label={`${t('delete_filter')} ${filter.Name}`}
            onPress={onDelete}
            style={{ width: 32, height: 32, alignItems: 'center', justifyContent: 'center' }}
          >
            <Trash2 size={18} color={colours.CustomerServiceInColor} />
          </Touchable>
        ) : (
          <Touchable
            onPress={onApply}
            style={{
              minWidth: 52,
              height: 26,
              paddingHorizontal: space.s,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: 13,
              backgroundColor: isApplied ? colours.TagBackGroundColor : colours.ThemeColor,
            }}
          >
            <AppText size="small" colour={isApplied ? colours.SubTitleColor : '#FFFFFF'}>
              {t(isApplied ? 'kc_applied' : 'kc_application')}
            </AppText>
          </Touchable>
        )}
      </View>
      {isOpen && (
        <View style={{ paddingHorizontal: space.m, paddingBottom: space.m, gap: space.s }}>
          {detailsOf(filter, lists, t).map(({ title, text }) => (
            <View key={title} style={{ gap: 2 }}>
              <AppText size="small" tone="light">
                {title}
              </AppText>
              <AppText size="small">{text}</AppText>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}
