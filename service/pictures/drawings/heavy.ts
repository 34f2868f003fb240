/*
 * Draws seven weapons from the side, each as a function that returns a flat list of relief parts.
 * A drawing mixes outlines of its own with the shared helpers for barrels, triggers, ports, rails
 * and screws, all in one coordinate frame per weapon, so the numbers passed to a helper must agree
 * with the outlines around it. Many pieces run on beneath their neighbours, which hides their
 * ends; moving one outline can therefore uncover another. The last statement exports the functions
 * under their public names.
 */
import { air, blued, brass, gunmetal, hollow, olive, plastic, polymer, rubber, steel, tinted, wood } from '../materials';
import { part, type Part } from '../relief';
import { box, disc, row } from '../shapes';
import { belt, magazine, port, rail, screws, trigger, tube } from './gunParts';

/**
 * Spread into a style to set the paint flag. `tube` and `rail` accept it because they spread the
 * caller's style last; `magazine` takes a plain boolean instead.
 */
const painted = { paint: true };

/**
 * The barrel covers y -12 to 12 and the tube below it 17 to 43, so a gap of 5 shows between them;
 * both run on under the receiver, which starts at x 410. `trigger` builds its bow around the given
 * y: 58 with a height of 34 spans 24 to 92, and the part above the receiver's lower edge at 46 is
 * overlapped. The other triggers here rely on the same overlap.
 */
const nova = (): Part[] => [
  tube(blued, -20, 0, 470, 12, { up: 4, ...painted }),
  tube(blued, 10, 30, 420, 13, { up: 3, ...painted }),
  tube(gunmetal, 2, 30, 20, 14.5, { up: 5 }),
  part(blued, '-12,-12 -8,-24@2 2,-24@2 8,-12', { up: 5, round: 2 }),
  part(polymer, '150,12@8 330,12@8 340,30 328,56@10 164,56@14 142,34@8', { up: 8, round: 17, ...painted }),
  part(polymer, row(10, 16, 0, (x) => box(164 + x, 20, 8, 30, 3)), { up: 6.6, round: 2, ...painted }),
  ...trigger(486, 58, 66, 34, polymer),
  part(polymer, '540,30 600,30~ 612,50~ 626,92~ 642,136@10 600,150@10 578,104~ 560,66~', { up: 5, round: 13 }),
  part(polymer, '590,-20@6 640,-24~ 800,-4@8 812,8 812,104@8 786,106@8 700,66~ 620,52~ 590,48', { up: 6, round: 15, ...painted }),
  part(rubber, '800,-8@5 824,-2@5 824,106@6 800,108@5', { up: 8, round: 7 }),
  part(blued, '410,-24@8 590,-26@12 612,-12 612,36@8 560,46 410,46@4', { up: 8, round: 8, ...painted }),
  part(blued, box(424, 22, 130, 5, 2), { up: 7, round: 1.5, ...painted }),
  ...port(448, -16, 88, 24),
  ...rail(420, -23, 160),
  ...screws(4.6, [432, 36], [576, 20], [596, -4]),
];

/**
 * The clamp at x 52 spans y -18 to 38, just enough to hold both tubes, -16 to 8 and 11 to 37. A
 * rail of 206 gets 20 teeth, since the count is rounded down. Their tops lie at y -39, 9 above the
 * rail's line of -30, which is why the rear sight's feet are at -39. The tube at x 604 carries on
 * into the stock, which begins at 660.
 */
const xm1014 = (): Part[] => [
  tube(blued, -20, -4, 440, 12, { up: 4 }),
  tube(blued, 6, 24, 400, 13, { up: 3, ...painted }),
  tube(gunmetal, -2, 24, 18, 14.5, { up: 5 }),
  part(blued, box(52, -18, 18, 56, 5), { up: 6, round: 6 }),
  part(blued, '-12,-16 -8,-30@2 4,-30@2 10,-16', { up: 5, round: 2 }),
  part(polymer, '160,-24@8 384,-26 384,44 190,44@16 160,24@8', { up: 8, round: 17, ...painted }),
  part(polymer, row(12, 15, 0, (x) => box(190 + x, 10, 7, 26, 3)), { up: 6.6, round: 2, ...painted }),
  part(hollow, row(3, 50, 0, (x) => box(200 + x, -14, 34, 8, 4)), { up: 6, round: 1 }),
  ...trigger(466, 58, 68, 36, polymer),
  part(polymer, '530,36 584,36 592,62~ 610,104~ 626,150@6 584,160@8 564,108~ 546,74~', { up: 5, round: 12 }),
  part(blued, '376,-30@6 596,-32@10 608,-18 608,40@6 560,46 376,44', { up: 9, round: 8, ...painted }),
  part(blued, '392,16@4 540,14@4 534,34@4 396,36@4', { up: 7.8, round: 2, ...painted }),
  ...port(432, -22, 92, 24),
  part(steel, '500,-14@3 526,-18@4 528,-6@4 502,-4@3', { up: 13, round: 4 }),
  ...rail(384, -30, 206),
  part(blued, '546,-39 550,-62@4 580,-62@4 584,-39', { up: 13, round: 4 }),
  part(hollow, disc(565, -52, 5), { up: 9, round: 1 }),
  ...screws(4.6, [392, 4], [556, 30], [596, 0]),
  tube(gunmetal, 604, -4, 120, 13, { up: 5 }),
  part(polymer, '660,-26@6 790,-28@8 800,-18 800,96@8 776,98@8 764,50~ 720,22~ 660,20@5', { up: 7, round: 13, ...painted }),
  part(rubber, '790,-26@5 810,-20@5 810,96@6 790,98@5', { up: 9, round: 6 }),
];

/**
 * The lean of -6 turns the magazine away from the muzzle: its left edge goes from x 326 at the top
 * to 332 at y 228. Its top at y 132 lies inside the grip, which reaches about 150, so the two must
 * move together. `true` paints the magazine's body and ribs but not its base plate. The grip
 * strips drift right by 0.4 each.
 */
const mag7 = (): Part[] => [
  tube(blued, -10, -6, 320, 13, { up: 4 }),
  tube(blued, 40, 20, 230, 8, { up: 3 }),
  part(polymer, '62,2@8 218,2@8 226,22 214,52@10 74,52@12 54,26@8', { up: 8, round: 16, ...painted }),
  part(polymer, row(8, 17, 0, (x) => box(76 + x, 12, 8, 32, 3)), { up: 6.6, round: 2, ...painted }),
  ...trigger(256, 52, 60, 36),
  ...magazine(326, 132, 68, 96, -6, blued, true),
  part(polymer, '312,30 402,30 402,148@5 318,150@5', { up: 5, round: 13, ...painted }),
  part(rubber, row(8, 0.4, 11, (x, y) => box(326 + x, 50 + y, 66, 5, 2)), { up: 4, round: 1.2 }),
  part(blued, '190,-30@5 452,-30@8 462,-18 462,32@6 420,42 230,42@6 190,10', { up: 8, round: 7, ...painted }),
  part(blued, box(206, 4, 246, 5, 2), { up: 7, round: 1.5, ...painted }),
  ...port(252, -20, 92, 22),
  part(blued, '-4,-19 0,-36@2 14,-36@2 20,-19', { up: 6, round: 3 }),
  part(blued, '420,-30 424,-46@3 442,-46@3 448,-30', { up: 10, round: 3 }),
  part(steel, disc(430, 22, 9), { up: 10, round: 5 }),
  ...screws(4.4, [206, 22], [300, 28], [448, 2]),
];

/**
 * The hollow tube of radius 10 sits at the front end of the upper barrel, whose radius is 14, and
 * leaves a rim of 4 around the bore; both must keep the same y of -8. `port` gets a tinted brass
 * in place of its default steel for the piece inside the opening.
 */
const sawedOff = (): Part[] => [
  tube(blued, 0, -8, 280, 14, { up: 5, ...painted }),
  tube(blued, 18, 24, 250, 13.5, { up: 4, ...painted }),
  tube(hollow, -2, -8, 4, 10, { up: 3 }),
  part(blued, '10,-22 14,-32@2 24,-32@2 28,-22', { up: 7, round: 2 }),
  part(wood, '66,8@8 214,8@8 222,26 210,52@12 80,52@14 58,28@8', { up: 8, round: 17, ...painted }),
  part(wood, row(7, 18, 0, (x) => box(82 + x, 14, 7, 32, 3)), { up: 6.8, round: 2, ...painted }),
  ...trigger(318, 58, 62, 36),
  part(wood, '380,-14~ 424,-6~ 456,30~ 492,96~ 508,150@14 466,164@16 440,122~ 414,76~ 376,48~', { up: 6, round: 18, ...painted }),
  part(blued, '256,-30@5 380,-30@16 408,-10~ 408,36@8 380,48 256,48@4', { up: 8, round: 8, ...painted }),
  part(blued, box(270, 22, 110, 5, 2), { up: 7, round: 1.5, ...painted }),
  ...port(278, -18, 84, 24, tinted(brass, '#b8402f')),
  ...screws(4.6, [272, 36], [388, 12], [396, 34]),
  part(steel, disc(488, 140, 5), { up: 10, round: 3 }),
];

/**
 * Eight cartridges step 12.5 to the right and 1 down, so the belt runs from x 396 to 491.5, above
 * the olive box that spans 376 to 524, and the last one sits 7 lower than the first. The `air`
 * part follows the stock it opens and has to stay within that outline. The rail's line at y -61
 * meets the top of the cover at -62.
 */
const m249 = (): Part[] => [
  tube(gunmetal, -40, 0, 330, 9),
  tube(blued, -72, 0, 60, 13, { up: 4 }),
  part(hollow, row(3, 14, 0, (x) => box(-64 + x, -8, 7, 16, 3)), { up: 3, round: 1 }),
  part(gunmetal, '60,26 96,22 88,44~ 40,146 58,150@3 54,158@3 16,152@3 18,144@3 28,144 70,48~', { up: 2, round: 4 }),
  tube(blued, 40, 26, 200, 9, { up: 4 }),
  part(blued, '88,-10 94,-46@3 112,-46@3 116,-10 116,36 88,36', { up: 6, round: 5 }),
  part(polymer, '186,-26@6 372,-28 372,44 200,44@12 186,28@6', { up: 8, round: 15, ...painted }),
  part(hollow, row(5, 32, 0, (x) => box(206 + x, -14, 20, 9, 4.5)), { up: 6, round: 1 }),
  part(polymer, row(9, 18, 0, (x) => box(204 + x, 16, 9, 22, 3)), { up: 7, round: 1.5, ...painted }),
  part(olive, '380,36@5 520,36@5 524,150@10 376,150@10', { up: 6, round: 6, ...painted }),
  part(olive, '396,60@6 504,60@6 506,132@8 394,132@8', { up: 5, round: 2.5, ...painted }),
  ...trigger(548, 54, 68, 40),
  part(polymer, '604,38 656,38 662,66~ 680,108~ 696,154@6 654,164@8 636,112~ 620,76~', { up: 5, round: 12 }),
  part(blued, '360,-34@5 660,-34@6 668,-20 668,40@5 610,46 360,46', { up: 8, round: 6, ...painted }),
  part(blued, '372,-34@4 386,-62@8 574,-62@10 588,-34', { up: 10, round: 8, ...painted }),
  ...belt(396, -28, 8, 12.5, 1),
  ...rail(396, -61, 170),
  part(steel, box(590, -20, 54, 9, 4), { up: 11, round: 4 }),
  ...screws(4.8, [372, 26], [540, 30], [650, 20], [600, 6]),
  part(polymer, '664,-26@4 820,-34@10 856,-26@8 860,-14 862,94@10 836,98@8 790,60~ 740,34~ 664,30', { up: 6, round: 14, ...painted }),
  part(air, '712,-6@8 800,-12@10 816,30@12 764,18~ 712,12@7'),
  part(rubber, '848,-24@5 872,-16@5 874,96@8 850,98@6', { up: 8, round: 7 }),
];

/**
 * The stock is built from an upper tube, a slanting strut and an end plate, so the space between
 * them is open without an `air` part. The tube ends at x 858 and the strut at 848, both within the
 * plate, 836 to 862. Nine cartridges drop 1.2 each, which puts the last one 9.6 lower than the
 * first.
 */
const negev = (): Part[] => [
  tube(gunmetal, -50, 0, 330, 9.5),
  tube(blued, -80, 0, 58, 14, { up: 4 }),
  part(hollow, row(4, 11, 0, (x) => box(-72 + x, -9, 6, 18, 3)), { up: 3, round: 1 }),
  tube(blued, 60, 28, 180, 10, { up: 4 }),
  part(blued, '70,-10 78,-54@3 98,-54@3 102,-10 102,40 70,40', { up: 6, round: 5 }),
  part(polymer, '170,-30@8 352,-32 352,50 188,50@14 170,28@8', { up: 8, round: 18, ...painted }),
  part(polymer, row(5, 32, 0, (x) => box(188 + x, -18, 18, 54, 6)), { up: 6.8, round: 2.5, ...painted }),
  part(polymer, '236,50 266,50 270,90~ 264,134@10 236,134@10 232,90~', { up: 4, round: 12 }),
  part(polymer, '372,46@5 510,46@5 520,120~ 500,170@16 390,170@16 364,120~', { up: 6, round: 14, ...painted }),
  part(polymer, row(5, 24, 0, (x) => box(388 + x, 66, 8, 86, 4)), { up: 5, round: 2, ...painted }),
  ...trigger(546, 56, 70, 40),
  part(polymer, '606,40 658,40 664,68~ 682,110~ 698,158@6 656,168@8 638,114~ 622,78~', { up: 5, round: 12 }),
  part(blued, '342,-36@5 664,-38@6 674,-22 674,42@5 610,50 342,50', { up: 8, round: 6, ...painted }),
  part(blued, '350,-36@4 360,-66@10 604,-70@14 624,-36', { up: 10, round: 12, ...painted }),
  part(blued, row(7, 30, 0, (x) => box(380 + x, -62, 7, 22, 3)), { up: 9, round: 2, ...painted }),
  ...belt(384, -24, 9, 12.5, 1.2),
  part(steel, '540,-24@3 566,-28@4 568,-14@4 542,-12@3', { up: 13, round: 4 }),
  part(blued, '612,-40 616,-62@3 638,-62@3 644,-40', { up: 11, round: 3 }),
  ...screws(4.8, [356, 30], [540, 34], [652, 26], [596, 10]),
  tube(gunmetal, 668, -12, 190, 11, { up: 5, ...painted }),
  part(gunmetal, '668,22 684,22 848,76 848,92 836,92 668,38', { up: 4, round: 6, ...painted }),
  part(polymer, '836,-30@6 862,-26@6 862,104@10 836,100@8', { up: 7, round: 10 }),
];

/**
 * Made once on load and shared by the four yellow parts below, so a change here recolours them
 * together.
 */
const yellow = plastic('#f4c318');

/**
 * There is no barrel tube here. The two yellow blocks at the front begin at x -20, 6 ahead of the
 * dark housing, with a gap around y 1 between them; each carries one steel contact, at y -12 and
 * 13. The zigzag mark has plain points with no corner suffix, unlike the outlines around it, and
 * lies within the dark panel that spans x 72 to 160.
 */
const zeus = (): Part[] => [
  ...trigger(70, 46, 54, 32, polymer),
  part(polymer, '112,24 176,24 190,34~ 178,60~ 180,90~ 194,146@8 138,154@8 126,96~ 116,56~', { up: 5, round: 13, ...painted }),
  part(rubber, row(8, 1.4, 10, (x, y) => box(134 + x, 56 + y, 38, 4.5, 2)), { up: 4.2, round: 1.2 }),
  part(yellow, '30,-26@8 176,-30@14 200,-12@8 198,28@10 172,38 44,38@8 30,24', { up: 8, round: 11, ...painted }),
  part(polymer, '-14,-30@5 44,-30@5 44,30@5 -14,30@5', { up: 10, round: 6 }),
  part(yellow, '-20,-22@3 6,-24@3 6,0@3 -20,-2@3', { up: 12, round: 3 }),
  part(yellow, '-20,4@3 6,2@3 6,24@3 -20,22@3', { up: 12, round: 3 }),
  part(steel, disc(-12, -12, 4), { up: 14, round: 2 }),
  part(steel, disc(-12, 13, 4), { up: 14, round: 2 }),
  part(polymer, '72,-14@4 148,-16@6 160,2@6 148,18@6 72,20@4', { up: 6, round: 2 }),
  part(yellow, '116,-12 98,4 110,4 102,17 126,-2 113,-2', { up: 9, round: 1.5 }),
  part(polymer, '154,-30 158,-40@2 174,-40@2 180,-28', { up: 9, round: 3 }),
  ...screws(3.4, [56, 28], [176, 20], [56, -14]),
];

/**
 * The values are functions, so no parts are made until one is called. Each drawing keeps its own
 * extent: nova runs from x -20 to 824, zeus from -20 to 200, so a caller that wants equal sizes
 * has to scale them. Names with a hyphen need quotes and differ from their constants.
 */
export const heavy = { nova, xm1014, 'mag-7': mag7, 'sawed-off': sawedOff, m249, negev, zeus };
