/*
 * Draws submachine guns from the side in the same way as the pistols: the muzzle is on the left, y
 * grows downwards, and later parts lie over earlier ones. Stocks, barrels and magazines mostly
 * come first, so that grip and receiver hide their joints, and sights and screws come last.
 * Outlines of air are openings, placed after the part they open. Each function returns new parts,
 * which posed shortens according to their length and height and gives a far side where they are
 * high and rounded enough.
 */
import { air, blued, greyPolymer, gunmetal, hollow, lens, polymer, rubber, steel, tinted } from '../materials';
import { part, type Part } from '../relief';
import { box, disc, outline, ring, row } from '../shapes';
import { grooves, magazine, port, rail, screws, trigger, tube } from './gunParts';

/**
 * Marks the surfaces of the body; rubber, hollow and air parts here do without it.
 */
const painted = { paint: true };

/**
 * The magazine passes through the grip: it runs down to 232 at height 2, and the grip at 4 covers
 * it as far as 140. Stock, strap and magazine lie below 3, the least height for which posed adds a
 * far side. The receiver is two boxes with the same upper edge, the second only 46 high and one
 * step up, which gives the ledge along y = 6.
 */
const mac10 = (): Part[] => [
  // the folded wire stock
  part(steel, '262,-30 330,-34@10 336,30@10 262,26', { up: 1, round: 3, line: 6 }),
  tube(blued, -34, -2, 40, 9, { up: 4 }),
  part(gunmetal, row(5, 6, 0, (x) => box(-30 + x, -11, 2.5, 18)), { up: 3.4, round: 0.8 }),
  part(polymer, '10,24 24,24 26,96~ 18,112~ 8,108~ 10,60~', { up: 2, round: 6 }),
  ...trigger(82, 42, 46, 32),
  part(blued, '132,126 176,126 176,232@3 132,232@3', { up: 2, round: 6 }),
  part(blued, row(2, 14, 0, (x) => box(144 + x, 136, 5, 84, 1)), { up: 1.4, round: 1 }),
  part(polymer, box(129, 226, 50, 10, 2), { up: 3, round: 3 }),
  part(blued, '124,30 184,30 184,140@4 124,140@4', { up: 4, round: 9, ...painted }),
  part(rubber, row(8, 0, 10, (_, y) => box(130, 48 + y, 48, 4, 1.5)), { up: 3.2, round: 1 }),
  part(blued, box(0, -40, 268, 82, 4), { up: 7, round: 4, ...painted }),
  part(blued, box(0, -40, 268, 46, 4), { up: 8, round: 4, ...painted }),
  ...port(104, -28, 62, 24),
  part(gunmetal, box(52, -36, 128, 5, 2), { up: 6, round: 1 }),
  part(steel, box(92, -54, 18, 16, 4), { up: 10, round: 5 }),
  part(blued, '0,-40 4,-52@2 14,-52@2 16,-40', { up: 9, round: 2 }),
  part(blued, '244,-40 246,-56@2 262,-56@2 264,-40', { up: 9, round: 2 }),
  part(gunmetal, ring(250, 22, 11, 4), { up: 10, round: 2 }),
  ...screws(4, [16, 24], [200, 22], [228, 22]),
];

/**
 * The magazine starts at y = 120 and the grip ends between 140 and 146, so the grip, listed after
 * it, hides where it enters. The rubber ribs step 2 to the right for every 9 down to follow the
 * slanted grip, while those on the front handle go straight down.
 */
const mp9 = (): Part[] => [
  part(polymer, '300,-24 372,-26@5 380,54@6 366,56 352,-8 300,-6', { up: 2, round: 5 }),
  tube(steel, -26, 0, 40, 7),
  tube(blued, -30, 0, 12, 10, { up: 5 }),
  ...trigger(124, 44, 54, 34, polymer),
  part(polymer, '34,26 74,26 78,60~ 70,112~ 54,122~ 40,112~ 38,70~', { up: 4, round: 12, ...painted }),
  part(rubber, row(6, 0, 9, (_, y) => box(42, 50 + y, 30, 4, 1.5)), { up: 3.4, round: 1 }),
  ...magazine(202, 120, 42, 96, -14, tinted(polymer, '#3a3d44')),
  part(polymer, '174,28 242,28 240,60~ 250,96~ 262,140@4 204,146@4 190,90~', { up: 5, round: 12, ...painted }),
  part(rubber, row(7, 2, 9, (x, y) => box(200 + x, 58 + y, 38, 4, 1.5)), { up: 4.2, round: 1 }),
  part(polymer, '-4,-14@5 16,-34@6 290,-34@8 308,-18@5 308,22@6 254,36 20,36 -4,22@6', { up: 7, round: 8, ...painted }),
  part(polymer, '14,4@3 160,4@3 168,22@3 30,24@4', { up: 6, round: 2, ...painted }),
  ...port(150, -26, 56, 20),
  grooves(224, -22, 7, 7, 30, 4),
  ...rail(40, -32, 180),
  part(blued, '16,-34 20,-50@2 30,-50@2 34,-34', { up: 9, round: 2 }),
  part(gunmetal, box(284, -30, 18, 10, 3), { up: 10, round: 4 }),
  ...screws(3.6, [110, 26], [190, 24], [286, 12], [20, 14]),
];

/**
 * The stock is two thin bars and an end plate. The bars run from 300 to 374, under the receiver
 * that ends at 316 and under the plate that begins at 366, so both joints stay closed. The two
 * side panels lie at 6 in a receiver at 7 and look sunk in. The sights start at -42, above the
 * rail placed at -33.
 */
const mp7 = (): Part[] => [
  part(gunmetal, box(300, -22, 74, 7, 2), { up: 2, round: 3 }),
  part(gunmetal, box(300, 6, 74, 7, 2), { up: 2, round: 3 }),
  part(polymer, '366,-36@5 384,-34@5 384,66@8 366,62@6', { up: 4, round: 6 }),
  tube(steel, -34, 0, 44, 7.5),
  tube(blued, -36, 0, 22, 11, { up: 5 }),
  part(hollow, row(2, 8, 0, (x) => box(-31 + x, -7, 4, 14, 2)), { up: 3, round: 1 }),
  ...trigger(122, 42, 56, 34, polymer),
  part(polymer, '28,28 62,28 60,64~ 56,110~ 40,118~ 26,108~ 28,66~', { up: 4, round: 11 }),
  part(rubber, row(7, 0, 9, (_, y) => box(29, 46 + y, 27, 4, 1.5)), { up: 3.4, round: 1 }),
  ...magazine(186, 116, 44, 132, -10, tinted(polymer, '#3a3d44')),
  part(polymer, '172,26 238,26 236,64~ 240,96~ 248,140@4 188,144@4 182,90~', { up: 5, round: 12, ...painted }),
  part(rubber, row(8, 1, 9, (x, y) => box(192 + x, 52 + y, 38, 4, 1.5)), { up: 4.2, round: 1 }),
  part(polymer, '-4,-26@6 10,-34 306,-34@6 316,-20@5 316,30@8 244,34 12,34@10 -4,20@8', { up: 7, round: 8, ...painted }),
  part(polymer, '8,2@4 126,2@4 138,22@4 22,22@4', { up: 6, round: 2, ...painted }),
  part(polymer, '214,6@4 306,6@4 306,22@4 226,22@4', { up: 6, round: 2, ...painted }),
  ...port(136, -24, 54, 20),
  ...rail(6, -33, 296),
  part(blued, '24,-42 28,-58@2 40,-58@2 44,-42', { up: 12, round: 2 }),
  part(blued, '250,-42 252,-60@2 270,-60@2 274,-42', { up: 12, round: 2 }),
  part(steel, box(208, -14, 14, 8, 3), { up: 10, round: 3 }),
  ...screws(3.6, [112, 28], [196, 14], [298, -4]),
];

/**
 * The barrel cover ends at 250, hidden below the handguard, which in turn reaches 8 units under
 * the receiver beginning at 330. The three bands are 42 high, twice the tube's radius of 21. The
 * curved magazine is drawn by hand, with a narrower outline inside it at 2 as its groove. At about
 * 746 long and 243 high the gun is shortened by posed to about 0.75, close to its limit of 0.74.
 */
const mp5sd = (): Part[] => [
  tube(blued, 0, 0, 250, 21, { up: 5, ...painted }),
  part(blued, row(3, 7, 0, (x) => box(12 + x, -21, 2.5, 42)), { up: 4.2, round: 0.8, ...painted }),
  tube(gunmetal, -4, 0, 10, 14, { up: 4 }),
  part(polymer, '168,-26@6 338,-26 338,30 176,32@10 160,10~', { up: 8, round: 18, ...painted }),
  part(rubber, row(11, 13, 0, (x) => box(186 + x, 4, 5, 22, 2)), { up: 7, round: 1 }),
  tube(blued, 214, -38, 130, 9, { up: 6 }),
  part(blued, ring(196, -44, 13, 4), { up: 7, round: 2 }),
  part(blued, '188,-34 204,-34 208,-22 184,-22', { up: 6, round: 2 }),
  part(blued, '352,28 392,28 388,76~ 372,128~ 342,186 304,168@3 332,116~ 350,66~', { up: 3, round: 7 }),
  part(blued, '366,40 374,40 370,80~ 354,126~ 330,172 323,168 346,122~ 362,78~', { up: 2, round: 1.5 }),
  ...trigger(412, 48, 58, 36, polymer),
  part(polymer, '400,26 524,26 526,44~ 520,58~ 532,92~ 546,138@6 500,146@6 484,94~ 472,54 400,50', { up: 6, round: 11 }),
  part(blued, '330,-34@4 560,-34@8 566,-24 566,26 330,32', { up: 9, round: 8, ...painted }),
  part(blued, box(340, 0, 210, 4, 2), { up: 8, round: 1, ...painted }),
  ...port(392, -24, 62, 18),
  part(blued, disc(540, -42, 14), { up: 10, round: 6 }),
  part(hollow, disc(540, -42, 4.5), { up: 8, round: 1 }),
  part(steel, box(250, -45, 24, 9, 3), { up: 9, round: 4 }),
  // the stock
  part(polymer, '562,-26@3 716,-18@8 730,-6 734,96@8 706,98@8 700,40~ 664,20~ 562,22', { up: 5, round: 12, ...painted }),
  part(rubber, '722,-14@4 738,-10@4 742,98@6 726,98@4', { up: 7, round: 5 }),
  ...screws(4, [350, 20], [440, 36], [552, 12], [578, -4]),
];

/**
 * The air outline follows the stock and lies inside it, leaving only a frame. The magazine starts
 * at y = 30 and the sleeve after it covers it down to 70. The six slanted fields need outline
 * because a box cannot lean: each is 14 wide, its lower edge is 6 further right, and a step of 24
 * leaves 10 between neighbours.
 */
const ump = (): Part[] => [
  part(polymer, '436,-36 600,-30@8 612,-20 612,84@10 588,86@8 580,34@10 524,16@8 436,16', { up: 4, round: 9, ...painted }),
  part(air, '470,-20@6 574,-14@8 576,12@10 530,0@8 470,0@6'),
  part(rubber, '602,-28@4 616,-24@4 616,88@6 602,88@5', { up: 6, round: 5 }),
  tube(steel, -44, 0, 60, 9),
  tube(blued, -48, 0, 20, 13, { up: 5 }),
  ...trigger(262, 48, 62, 38, polymer),
  ...magazine(196, 30, 46, 170, 0, tinted(polymer, '#43474f')),
  part(polymer, '318,24 396,24 388,52~ 398,92~ 412,146@6 362,152@6 346,96~', { up: 5, round: 12 }),
  part(rubber, row(8, 2.2, 9, (x, y) => box(356 + x, 60 + y, 38, 4, 1.5)), { up: 4.2, round: 1 }),
  part(polymer, '186,20 250,20 250,70@4 186,70@4', { up: 6, round: 6, ...painted }),
  part(polymer, '-8,-22@6 8,-38 430,-38@8 442,-24@5 442,20@8 404,38 170,40 16,36@10 -8,20@6', { up: 7, round: 8, ...painted }),
  part(polymer, row(6, 24, 0, (x) => outline(`${16 + x},6@3 ${30 + x},6@3 ${36 + x},26@3 ${22 + x},26@3`)), { up: 6, round: 1.5, ...painted }),
  part(polymer, '180,4@3 420,4@3 410,24@4 190,26@4', { up: 6.2, round: 2, ...painted }),
  ...port(206, -28, 74, 22),
  ...rail(4, -37, 420),
  part(blued, '14,-46 20,-66@2 34,-66@2 38,-46', { up: 12, round: 2 }),
  part(blued, '372,-46 374,-66@2 394,-66@2 398,-46', { up: 12, round: 2 }),
  part(steel, box(92, -30, 26, 10, 3), { up: 10, round: 4 }),
  ...screws(4.4, [176, 14], [258, 30], [420, -8], [330, 14]),
];

/**
 * Has no trigger guard, so in the hand view the place of the hand comes from the overall size:
 * from about -46 to 494 the gun is 540 long, and -46 + 0.455 * 540 is about 200, on the grip
 * between the two openings. Changing either end moves the hand. The trigger piece stands in the
 * first opening and comes after it. The 24 cartridges start at 132 with a step of 13, so the last
 * ends at 439, inside the magazine that ends at 476.
 */
const p90 = (): Part[] => [
  tube(steel, -44, -2, 60, 8),
  tube(blued, -46, -2, 22, 12, { up: 5 }),
  part(hollow, row(2, 8, 0, (x) => box(-41 + x, -9, 4, 14, 2)), { up: 3, round: 1 }),
  part(polymer, `0,-30@6 60,-40 470,-40@12 482,-24~ 486,60~ 480,104@12 400,110@14 330,92~ 288,104@20 238,112@14 222,84~ 206,60~ 180,74~ 176,110~
    150,118~ 118,106~ 96,66~ 50,44~ 0,30@10`,
    { up: 6, round: 15, ...painted }),
  // two openings for the hands
  part(air, '132,34@16 186,30@14 176,62~ 158,92~ 140,88~ 128,64~'),
  part(air, '226,36@16 300,34@16 318,64@14 272,86@14 240,84@10'),
  part(gunmetal, '176,32 184,32 184,52~ 174,68 168,64 176,48~', { up: 2, round: 2.5 }),
  part(polymer, '340,0@10 462,-6@10 464,70@12 360,70@12', { up: 5, round: 2.5, ...painted }),
  part(rubber, '474,-34@6 490,-28@5 494,96@8 478,102@6', { up: 8, round: 6 }),
  part(polymer, '20,-20@4 320,-24@4 318,4@6 210,12@8 120,12@8 24,8@6', { up: 7.5, round: 4, ...painted }),
  // the magazine lies on top, one sees the cartridges in it
  part(tinted(polymer, '#5b6068'), '112,-66@5 470,-66@8 476,-38@4 112,-38@3', { up: 9, round: 8 }),
  part(tinted(steel, '#c89b4a'), row(24, 13, 0, (x) => box(132 + x, -58, 8, 16, 3)), { up: 8, round: 4 }),
  part(blued, '16,-38 20,-82@6 200,-82@6 206,-66 118,-62 112,-38', { up: 10, round: 5 }),
  part(blued, box(34, -98, 150, 20, 6), { up: 11, round: 9 }),
  part(lens, box(30, -95, 5, 14, 2), { up: 10, round: 2 }),
  ...rail(40, -96, 130, { up: 12 }),
  part(steel, disc(86, -48, 6), { up: 12, round: 4 }),
  ...screws(4.4, [34, -2], [306, -10], [440, -22], [330, 94]),
];

/**
 * The magazine tube spans 74 to 330 and, with radius 25 around y = 48, 23 to 73; the five bands
 * repeat these numbers as top 23 and height 50, and the two end caps overlap its ends. Move them
 * together. The gun is some 734 long but only 196 high, so 196 * 2.3 / 734 gives 0.61 and posed
 * stops at its lower limit of 0.74.
 */
const bizon = (): Part[] => [
  part(blued, '520,-20 690,-26@6 696,-14 700,60@8 684,62@6 676,10@8 600,8 520,8', { up: 2, round: 5 }),
  part(air, '548,-10@3 668,-14@4 672,-4@4 548,-2@3'),
  tube(gunmetal, -30, 0, 150, 8),
  tube(blued, -34, 0, 40, 13, { up: 5 }),
  part(hollow, row(3, 11, 0, (x) => box(-28 + x, -8, 5, 16, 2)), { up: 3, round: 1 }),
  part(blued, '60,-10 66,-40@2 80,-40@2 80,10 60,10', { up: 5, round: 3 }),
  part(greyPolymer, '96,-30@8 250,-32 250,18 110,18@8 96,4@6', { up: 8, round: 16, ...painted }),
  part(hollow, row(4, 34, 0, (x) => box(116 + x, -14, 20, 7, 3.5)), { up: 6, round: 1 }),
  // the long round magazine below the barrel
  tube(greyPolymer, 74, 48, 256, 25, { up: 6, round: 22, ...painted }),
  part(greyPolymer, row(5, 46, 0, (x) => box(92 + x, 23, 6, 50, 2)), { up: 7, round: 3, ...painted }),
  part(polymer, box(66, 21, 14, 54, 6), { up: 8, round: 7 }),
  part(polymer, box(322, 20, 16, 56, 6), { up: 8, round: 7 }),
  ...trigger(352, 44, 64, 34),
  part(polymer, '420,30 470,30 474,56~ 490,96~ 506,140@6 466,150@6 450,104~ 434,66~', { up: 5, round: 11 }),
  part(blued, '246,-22 520,-22@3 530,36@4 250,36@3', { up: 9, round: 3, ...painted }),
  part(blued, '256,-20 262,-40@6 504,-44@14 520,-20', { up: 10, round: 9, ...painted }),
  part(blued, '236,-20 240,-46@3 276,-46@3 282,-20 282,0 236,0', { up: 11, round: 3 }),
  part(hollow, box(374, -30, 76, 14, 2), { up: 7, round: 1 }),
  part(steel, box(378, -28, 70, 11, 2), { up: 8, round: 5 }),
  part(steel, '440,-26@3 456,-26@3 456,-14 446,-10 440,-14', { up: 13, round: 4 }),
  part(blued, '380,2@4 488,-4@3 500,4@4 488,10@3 420,14@4 380,14@4', { up: 11, round: 2.5 }),
  ...screws(4.4, [270, 24], [390, 26], [508, 20]),
];

/**
 * Holds the functions, not their results, so nothing is drawn until a kind is asked for. index.ts
 * spreads this into its table with the other guns, where an equal key in a later group would
 * replace one from here.
 */
export const smgs = { 'mac-10': mac10, mp9, mp7, 'mp5-sd': mp5sd, 'ump-45': ump, p90, 'pp-bizon': bizon };
