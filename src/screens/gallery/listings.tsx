/*
 * Shows market listings in their row and grid forms, and the page layouts that hold tabs, sticky
 * bars and scrolling lists. Rows works in two steps: it finds one item type, then loads that
 * type's sale and transfer listings and shares them out among the samples. Tabs and Pages fetch
 * nothing; they fill the layouts with plain coloured blocks and keep the chosen tab in their own
 * state. The layouts sit in boxes of fixed height, so that they scroll inside the gallery.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { FramedScroll } from '@/components/layout/Framed';
import { PageTabs } from '@/components/layout/PageTabs';
import { StickyPage } from '@/components/layout/StickyPage';
import { Marquee } from '@/components/text/Marquee';
import { TabbedPage } from '@/components/layout/TabbedPage';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { usePagedList } from '@/core/net/pagedList';
import { findSaleListings, findTransferListings, type GoodsListing } from '@/core/api/market';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { pageWithFacts } from '@/trade/listings/facts';
import { RentGoodsCell } from '@/trade/listings/RentGoodsCell';
import { SKUSellGridItem } from '@/trade/listings/SKUSellGridItem';
import { SKUSellListItem } from '@/trade/listings/SKUSellListItem';
import { SKUTransferListItem } from '@/trade/listings/SKUTransferListItem';
import { useMarkTaps } from '@/trade/listings/useMarkTaps';
import { DemandTags } from '@/trade/supply/DemandTags';
import { Sample } from './Sample';
import { useItemTypes } from './samples';
import type { Section } from './sections';

/** Listings as rows, in grids and in shops. Tapping a seller's badge explains it. */
function Rows() {
  // One call serves all the cells: they report taps through marks.tap, and marks.told, drawn once
  // after the samples, holds what comes of them. Separate calls would split the tap from its
  // explanation.
  const marks = useMarkTaps();
  const [type] = useItemTypes('AK-47', 1);
  // GoodsId is '' until the type is found. The options below set "when" from the same type, so it
  // turns true in the very render that fills in the id.
  const conditions = { GoodsId: type?.Id ?? '', Sort: 4, SortType: 1 };
  // Used for both lists. A listing is known by its GoodsNum here and again in the keys of the
  // rows, so the two should stay the same.
  const options = {
    idOf: ({ GoodsNum }: GoodsListing) => GoodsNum,
    pageSize: 10,
    when: !!type,
    enrich: pageWithFacts(CS2),
  };
  // Sales add TradeType 1 to the shared conditions; the transfer listings below take them as they
  // are. The samples split the sales without overlap: rows 0 and 1 go to the list, rows 2 and 3 to
  // the grid. With three sales the grid has one cell, with two it has none.
  const sales = usePagedList(findSaleListings, { ...conditions, TradeType: 1 }, options).rows;
  const leases = usePagedList(findTransferListings, conditions, options).rows;
  // Spread into each cell, so a new handler here reaches them all. The first lease appears twice;
  // for RentGoodsCell it is copied with SupportSublet and RentMinDay set, which leaves the loaded
  // row unchanged.
  const cell = { onTapItem: () => undefined, onTapBtn: async () => undefined, onMark: marks.tap };
  return (
    <>
      <Sample name="SKUSellListItem">
        {sales.slice(0, 2).map((row) => (
          <SKUSellListItem key={row.GoodsNum} item={row} {...cell} />
        ))}
      </Sample>
      <Sample name="SKUTransferListItem">
        {leases.slice(0, 1).map((row) => (
          <SKUTransferListItem key={row.GoodsNum} item={row} {...cell} />
        ))}
      </Sample>
      <Sample name="RentGoodsCell">
        {leases.slice(0, 1).map((row) => (
          <RentGoodsCell key={row.GoodsNum} item={{ ...row, SupportSublet: 1, RentMinDay: 8 }} {...cell} />
        ))}
      </Sample>
      <Sample name="SKUSellGridItem" isBare>
        <View style={{ flexDirection: 'row', marginHorizontal: -15 }}>
          {sales.slice(2, 4).map((row, index) => (
            <SKUSellGridItem key={row.GoodsNum} item={row} index={index} {...cell} />
          ))}
        </View>
      </Sample>
      {marks.told}
    </>
  );
}

/**
 * "as const" keeps the three names as literal types, and the state in Tabs takes its type from
 * them. A name added here is therefore accepted by setFront and gets a tab as well.
 */
const tabs = ['first', 'second', 'third'] as const;

function Tabs() {
  const colours = useColours();
  // The page doesn't hold its own front tab: onChange has to write the name here and front hands
  // it back, or a switch would not last.
  const [front, setFront] = useState<(typeof tabs)[number]>('first');
  const block = { margin: space.s, height: 90, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor };
  return (
    <>
      <View style={{ height: 320, borderRadius: corner.m, overflow: 'hidden' }}>
        <TabbedPage
          front={front}
          onChange={setFront}
          header={<View style={{ height: 80, backgroundColor: colours.ThemeColor }} />}
          tabs={tabs.map((name, at) => ({
            name,
            title: name,
            // The number of blocks falls with the tab's position, 5 - at * 2, giving 5, 3 and 1.
            // At 90 high, five blocks take at least 450 and overflow the 320 box, while the last
            // tab has a single short one. A fourth tab would get a length of -1, which Array.from
            // treats as 0, so it would be empty.
            draw: () => (
              <FramedScroll style={{ backgroundColor: colours.ItemBackGroundColor }}>
                {Array.from({ length: 5 - at * 2 }, (_, row) => (
                  <View key={row} style={block} />
                ))}
              </FramedScroll>
            ),
          }))}
        />
      </View>
      <View style={{ height: 24, flexDirection: 'row' }}>
        <Marquee size={13}>
          一行放不下的文字会慢慢移动：A line that is too long for its place moves past, and begins again at its end.
        </Marquee>
      </View>
      <AppText size="small" tone="light">
        Marquee
      </AppText>
    </>
  );
}

function Pages() {
  const colours = useColours();
  // Moves only the mark in PageTabs; no content hangs on it.
  const [index, setIndex] = useState(0);
  // Four blocks of 60 make 240 before margins, more than the 220 box around StickyPage, so there
  // is something to scroll beneath the bar.
  const block = { margin: space.s, height: 60, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor };
  // The two DemandTags requests show both ends: one with wear, style and fade together, one with a
  // style alone and the ranges left out.
  return (
    <>
      <Sample name="PageTabs">
        <PageTabs
          tabs={[{ title: '求购中' }, { title: '求购记录', count: 3 }, { title: '发布求购' }]}
          index={index}
          onPress={setIndex}
          height={40}
        />
      </Sample>
      <Sample name="DemandTags">
        <View style={{ gap: space.s }}>
          <DemandTags request={{ WearMin: 0.07, WearMax: 0.15, Style: 2, FadeMin: 0.9, FadeMax: 0.95 }} />
          <DemandTags request={{ Style: 5 }} />
        </View>
      </Sample>
      <Sample name="StickyPage">
        <View style={{ height: 220 }}>
          <StickyPage
            header={<View style={{ height: 70, backgroundColor: colours.ThemeColor }} />}
            bar={<View style={{ height: 30, backgroundColor: colours.RemarkBgColor }} />}
          >
            <FramedScroll>
              {[1, 2, 3, 4].map((row) => (
                <View key={row} style={block} />
              ))}
            </FramedScroll>
          </StickyPage>
        </View>
      </Sample>
    </>
  );
}

export const listingSections: Section[] = [
  { title: 'Listings', draw: Rows },
  { title: 'TabbedPage', draw: Tabs },
  { title: 'Pages and requests', draw: Pages },
];
