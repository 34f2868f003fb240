/*
 * Draws pistols from the side as flat lists of parts, each an outline with a material and a
 * height. The muzzle points to the left near x = 0, x grows towards the grip and y grows
 * downwards. Lists run from what lies underneath to what lies on top, so a recess comes after the
 * surface it sinks into even though its up is lower. The functions take no arguments and build new
 * parts on each call; posed in pose.ts later leans them, adds a far side and, for the hand view,
 * finds the grip from the trigger guard.
 */
import { blued, chrome, darkWood, gunmetal, hollow, polymer, rubber, steel, tinted } from '../materials';
import { part, placed, type Part } from '../relief';
import { box, disc, multiply, ring, row, shifted, turned } from '../shapes';
import { grooves, port, screws, trigger, tube } from './gunParts';

/**
 * Spread into the style of the surfaces that make up a gun's body. Rubber and hollow parts here go
 * without it, and a new body part has to ask for it.
 */
const painted = { paint: true };

/**
 * The slide at 8 stands above the frame at 6, and the two slots at 4 sink into that frame. Their
 * round of 1 also keeps them from getting a far side in posed, which asks for more than 1.2. The
 * grip has to stay just behind the guard: with a guard ending near 62 + 54 = 116, the hand is
 * centred 26 further on, near 142.
 */
const glock = (): Part[] => [
  tube(steel, -3, -2, 8, 6),
  tube(gunmetal, -2, 8, 6, 3.5),
  ...trigger(62, 32, 54, 27, polymer),
  part(polymer, '108,20 172,18 172,34~ 178,60~ 196,122@5 146,128@5 128,70~ 118,44~', { up: 4, round: 11, ...painted }),
  part(rubber, '128,48@3 168,44@3 186,112@4 150,117@4 134,72~', { up: 4.8, round: 3 }),
  part(polymer, '142,122@2 200,115@3 202,124@3 144,133@3', { up: 5, round: 4 }),
  part(polymer, '4,12 180,12 186,20@3 176,34~ 118,36 60,34 8,30@4 4,26', { up: 6, round: 5, ...painted }),
  part(hollow, row(2, 14, 0, (x) => box(16 + x, 25, 6, 7, 1)), { up: 4, round: 1 }),
  part(blued, '0,-14@3 182,-14@4 186,-10@3 186,13 2,13 0,8', { up: 8, round: 4, ...painted }),
  ...port(86, -14.5, 34, 12),
  grooves(148, -9, 7, 4.6, 19),
  part(blued, box(8, -19, 7, 6, 1), { up: 8, round: 2 }),
  part(blued, '166,-14 168,-20@1 180,-20@1 180,-14', { up: 9, round: 2 }),
  part(gunmetal, box(98, 15, 18, 4, 1.5), { up: 9, round: 2 }),
  ...screws(2.2, [126, 24], [66, 22]),
];

/**
 * Lies along y = 0 from x to x + length. The three bands are as tall as the tube but at 6 instead
 * of 7, so they look cut in; the end piece covers the last 14 units and the dark bore starts 1
 * unit before the tip.
 */
const suppressor = (x: number, length: number, radius: number): Part[] => [
  tube(blued, x, 0, length, radius, { up: 7, ...painted }),
  part(blued, row(3, 5, 0, (at) => box(x + 8 + at, -radius, 2, radius * 2)), { up: 6, round: 0.8, ...painted }),
  tube(gunmetal, x + length - 14, 0, 14, radius * 0.8, { up: 8 }),
  tube(hollow, x - 1, 0, 4, radius * 0.45, { up: 6 }),
];

/**
 * The suppressor runs from -176 to -8, and the steel tube from -14 to 4 bridges the gap to the
 * slide at 0, so moving one means moving the other. The gun is then about 377 long and 158 high,
 * which makes posed shorten it slightly: 158 * 2.3 / 377 is about 0.96.
 */
const usp = (): Part[] => [
  ...suppressor(-176, 168, 15.5),
  tube(steel, -14, 0, 18, 7.5),
  ...trigger(58, 32, 56, 28, polymer),
  part(polymer, '108,18 170,18 180,28~ 172,44~ 176,70~ 188,124@5 138,130@5 126,76~ 116,44~', { up: 4, round: 11, ...painted }),
  part(rubber, '130,50@4 166,48@4 180,116@4 144,121@4', { up: 4.8, round: 3 }),
  part(polymer, '134,124@2 192,117@3 194,127@3 136,136@3', { up: 5, round: 4 }),
  part(polymer, '2,12 184,12 192,20@5 172,34@5 58,34 14,32@5 2,22', { up: 6, round: 5, ...painted }),
  part(hollow, row(3, 12, 0, (x) => box(14 + x, 24, 5, 8, 1)), { up: 4, round: 1 }),
  part(blued, '0,-10@5 16,-16 180,-16@5 188,-10@3 188,13 0,13', { up: 8, round: 5, ...painted }),
  part(blued, '16,-16 120,-16 120,-12 16,-12', { up: 7, round: 1.5, ...painted }),
  ...port(84, -16, 34, 13),
  grooves(150, -10, 7, 4.6, 20),
  part(gunmetal, '186,-8 196,-16@3 200,-10@3 193,4 186,6', { up: 5, round: 3 }),
  part(gunmetal, '120,16@2 150,15@2 152,20@2 122,22@2', { up: 9, round: 2 }),
  part(blued, box(8, -21, 8, 7, 1), { up: 8, round: 2 }),
  part(blued, '162,-16 165,-22@1 178,-22@1 178,-16', { up: 9, round: 2 }),
  ...screws(2.4, [60, 22], [160, 26]),
];

/**
 * Has grooves at both ends of the slide, a set of 7 from x = 134 and a set of 4 from x = 18. The
 * port begins at y = -15, the slide's top edge, and the rear sight stands on the same line, so all
 * three move together when the slide changes height.
 */
const p2000 = (): Part[] => [
  tube(steel, -4, -1, 8, 6.5),
  ...trigger(52, 31, 52, 27, polymer),
  part(polymer, '98,16 158,16 174,24~ 160,40~ 158,66~ 168,92~ 178,118@5 128,126@5 118,82~ 108,44~', { up: 4, round: 12, ...painted }),
  part(rubber, '120,46@5 150,46@5 152,76~ 168,110@5 134,115@5 126,80~', { up: 4.9, round: 3 }),
  part(polymer, '122,119@3 182,111@3 184,121@3 124,130@4', { up: 5, round: 4 }),
  part(polymer, '2,12 168,12 178,19@4 160,32@5 52,32 16,30@6 2,20', { up: 6, round: 5, ...painted }),
  part(blued, '0,-6@6 14,-15 162,-15@7 172,-8@4 172,13 0,13', { up: 8, round: 6, ...painted }),
  ...port(76, -15, 32, 12),
  grooves(134, -8, 7, 4.8, 18, 4),
  grooves(18, -8, 4, 4.8, 18, 4),
  part(gunmetal, '170,-6 180,-13@3 184,-6@3 177,6 170,8', { up: 5, round: 3 }),
  part(gunmetal, '104,16@2 132,15@2 134,20@2 106,21@2', { up: 9, round: 2 }),
  part(blued, box(10, -20, 8, 7, 1), { up: 8, round: 2 }),
  part(blued, '146,-15 149,-21@1 161,-21@1 161,-15', { up: 9, round: 2 }),
  ...screws(2.4, [54, 21], [146, 26]),
];

/**
 * The slide is higher than on the pistols above, with its top at -19; port, front sight and rear
 * sight follow that number. The port is given chrome, where the others leave its material to the
 * default.
 */
const p250 = (): Part[] => [
  tube(steel, -4, -2, 8, 6.5),
  ...trigger(56, 34, 56, 30, polymer),
  part(polymer, '104,16 164,16 182,26~ 166,44~ 168,72~ 184,124@6 134,132@6 124,80~ 114,46~', { up: 4, round: 12, ...painted }),
  part(rubber, '126,50@4 160,50~ 164,78~ 176,114@4 142,120@4 132,80~', { up: 4.9, round: 3.5 }),
  part(polymer, '130,126@3 188,118@3 190,127@3 132,137@3', { up: 5, round: 4 }),
  part(polymer, '0,10 178,10 188,20@5 166,36@6 56,36 20,34@8 0,22', { up: 6, round: 6, ...painted }),
  part(hollow, box(12, 22, 30, 3, 1), { up: 4, round: 1 }),
  part(blued, '0,-12@4 10,-19@4 172,-19@8 182,-10@4 182,12 0,12', { up: 8, round: 8, ...painted }),
  ...port(82, -19, 34, 14, chrome),
  grooves(142, -12, 8, 4.4, 20),
  part(gunmetal, '180,-8 190,-15@3 194,-8@3 186,6 180,8', { up: 5, round: 3 }),
  part(gunmetal, '112,15@2 144,14@2 146,19@2 114,20@2', { up: 9, round: 2 }),
  part(blued, box(10, -24, 8, 7, 1), { up: 8, round: 2 }),
  part(blued, '156,-19 159,-25@1 171,-25@1 171,-19', { up: 9, round: 2 }),
  ...screws(2.6, [60, 24], [154, 28], [116, 28]),
];

/**
 * The seven grip lines step 1.9 to the right for every 9 down, so the last starts at 154.4 instead
 * of 143 and the row follows the slant of the grip. The rear sight's right foot reaches down to
 * -14, 3 lower than the left one, because the slide's outline turns down at x = 190.
 */
const fiveSeven = (): Part[] => [
  tube(steel, -5, -2, 8, 5.5),
  ...trigger(60, 32, 66, 32, polymer),
  part(polymer, '118,16 182,16 200,26~ 184,44~ 184,76~ 200,128@5 146,134@5 136,80~ 126,46~', { up: 4, round: 12, ...painted }),
  part(rubber, '138,48@4 176,46@4 190,118@4 152,123@4', { up: 4.9, round: 3 }),
  part(hollow, row(7, 1.9, 9, (x, y) => box(143 + x, 54 + y, 34, 2.4, 1)), { up: 4.1, round: 0.8 }),
  part(polymer, '142,128@3 204,121@3 206,130@3 144,139@3', { up: 5, round: 4 }),
  part(polymer, '-2,10 196,10 208,19@5 184,35@6 60,35 14,30@6 0,24', { up: 6, round: 5, ...painted }),
  part(blued, '-2,2@6 22,-17@6 190,-17@7 204,-6@6 204,12 -2,12', { up: 8, round: 7, ...painted }),
  part(blued, '16,-6@2 76,-8@2 72,2@2 12,4@2', { up: 7, round: 1.5, ...painted }),
  ...port(92, -17, 34, 12),
  grooves(156, -10, 8, 4.6, 19, 5),
  part(blued, box(14, -22, 8, 8, 1), { up: 8, round: 2 }),
  part(blued, '172,-17 175,-24@1 190,-24@1 190,-14', { up: 9, round: 2 }),
  part(gunmetal, disc(122, 22, 5), { up: 9, round: 3 }),
  ...screws(2.4, [64, 22], [168, 26]),
];

/**
 * The magazine stands in front of the trigger, so the grip is a separate piece behind it. The
 * holes in the barrel cover are staggered: the upper row starts at 16 and the lower at 26, both
 * with a step of 20. The cover ends at 96 and the receiver tube begins at 92, which leaves no gap.
 * The opening is built by hand instead of with port, a hollow at 4 with the steel bolt at 5 inside
 * it.
 */
const tec9 = (): Part[] => [
  tube(steel, -12, 0, 22, 7),
  tube(blued, 0, 0, 96, 15, { up: 4, ...painted }),
  part(hollow, row(4, 20, 0, (x) => disc(16 + x, -5, 5)), { up: 2, round: 1 }),
  part(hollow, row(3, 20, 0, (x) => disc(26 + x, 8, 4)), { up: 2, round: 1 }),
  part(blued, '118,18 158,18 158,176@3 118,176@3', { up: 3, round: 6 }),
  part(blued, row(3, 9, 0, (x) => box(127 + x, 54, 3.5, 112, 1)), { up: 2.2, round: 1 }),
  part(polymer, box(115, 172, 46, 9, 2), { up: 4, round: 3 }),
  ...trigger(166, 34, 60, 34, polymer),
  part(polymer, '222,24 280,24 280,44~ 288,70~ 304,126@6 256,132@6 240,80~', { up: 4, round: 12 }),
  part(rubber, row(8, 2, 9, (x, y) => box(250 + x, 54 + y, 34, 2.6, 1)), { up: 3.2, round: 0.8 }),
  part(polymer, '104,12 300,12 300,40@5 226,42 164,42 112,40 112,60@3 104,60@3', { up: 5, round: 5, ...painted }),
  tube(blued, 92, -2, 214, 19, { up: 7, ...painted }),
  part(hollow, box(124, -14, 46, 15, 3), { up: 4, round: 1 }),
  part(steel, box(126, -10, 42, 10, 2), { up: 5, round: 5 }),
  part(blued, box(300, -20, 12, 38, 3), { up: 8, round: 5 }),
  part(gunmetal, box(196, -14, 40, 5, 2), { up: 5, round: 1 }),
  part(steel, box(196, -22, 9, 14, 2), { up: 10, round: 4 }),
  part(blued, '98,-20 100,-30@2 106,-30@2 110,-20', { up: 8, round: 2 }),
  part(blued, '286,-20 288,-30@2 298,-30@2 300,-20', { up: 8, round: 2 }),
  ...screws(3, [214, 30], [286, 28], [116, 30]),
];

/**
 * Here the frame overlaps the slide, the reverse of the glock: the frame is at 8 and comes after
 * nothing that covers it but a slide at 7, whose lower edge is only at 4 to 5. The grooves are
 * therefore 11 high instead of 19. The slotted bar in front of the trigger lies at 3, so the frame
 * covers its upper end.
 */
const cz75 = (): Part[] => [
  tube(steel, -4, -3, 8, 6),
  ...trigger(62, 32, 54, 29, blued),
  part(blued, '26,18 60,18 56,124@3 22,122@3', { up: 3, round: 6 }),
  part(blued, row(2, 11, 0, (x) => box(33 + x, 40, 4, 70, 1)), { up: 2.2, round: 1 }),
  part(polymer, '18,118@2 60,120@2 60,129@2 18,127@2', { up: 4, round: 3 }),
  part(blued, '108,14 176,14 200,18@3 178,38~ 174,70~ 186,124@5 138,130@5 128,78~ 118,44~', { up: 4, round: 10, ...painted }),
  part(polymer, '130,40@8 166,40@8 164,74~ 176,114@7 144,119@7 134,78~', { up: 5.5, round: 5 }),
  ...screws(3.4, [154, 94]),
  part(blued, '132,126@2 190,119@2 192,127@2 134,136@2', { up: 5, round: 3 }),
  part(blued, '2,2 186,0@2 198,12@3 178,32@8 116,34 62,34 24,30@6 2,22', { up: 8, round: 4, ...painted }),
  part(blued, '0,-4@4 12,-16@4 176,-16@8 188,-8@4 190,4 0,5', { up: 7, round: 7, ...painted }),
  ...port(84, -16, 34, 12),
  grooves(152, -10, 7, 4.4, 11),
  part(gunmetal, ring(194, -7, 6.5, 3.4), { up: 5, round: 2 }),
  part(gunmetal, '118,10@2 146,8@2 148,14@2 120,16@2', { up: 10, round: 2 }),
  part(blued, box(10, -21, 8, 7, 1), { up: 8, round: 2 }),
  part(blued, '162,-16 165,-22@1 176,-22@1 176,-15', { up: 9, round: 2 }),
];

/**
 * The slide's outline drops from -12 to -3 between x = 30 and x = 96 and so leaves the barrel open
 * to view. The barrel reaches from -10.5 to 2.5, of which the part above -3 shows in the gap; it
 * must stay before the slide in the list. There is no port for that reason.
 */
const beretta = (): Part[] => [
  tube(gunmetal, -8, -4, 140, 6.5, { up: 5 }),
  ...trigger(64, 32, 56, 30, blued),
  part(blued, '108,14 176,14 198,20@4 182,40~ 178,74~ 190,126@5 140,132@5 130,80~ 118,44~', { up: 4, round: 10, ...painted }),
  part(polymer, '128,38@6 172,36@6 170,74~ 180,116@6 146,121@6 136,80~', { up: 5.5, round: 5 }),
  ...screws(3.2, [152, 48], [164, 108]),
  part(blued, '134,128@2 194,121@2 196,129@2 136,138@2', { up: 5, round: 3 }),
  part(blued, '6,10 190,8@2 200,16@3 178,34@8 64,36 24,30@6 6,22', { up: 7, round: 4, ...painted }),
  part(blued, '0,-10@3 22,-12 30,-3 96,-3 108,-16 178,-16@6 192,-8@4 192,11 0,11', { up: 8, round: 4, ...painted }),
  part(blued, '0,-12@3 22,-12@3 22,-6 0,-6', { up: 9, round: 3, ...painted }),
  grooves(160, -9, 6, 4.6, 18),
  part(gunmetal, '140,-8@4 162,-10@4 162,-3@3 142,0@3', { up: 10, round: 3 }),
  part(gunmetal, ring(197, -6, 6.5, 3.2), { up: 5, round: 2 }),
  part(gunmetal, '118,14@2 148,12@2 150,17@2 120,19@2', { up: 10, round: 2 }),
  part(blued, box(6, -17, 7, 6, 1), { up: 8, round: 2 }),
  part(blued, '166,-16 169,-22@1 180,-22@1 180,-15', { up: 9, round: 2 }),
];

/**
 * Made once, so that the silver parts of desertEagle share one material.
 */
const silver = tinted(steel, '#8d939b');

/**
 * Barrel and slide are separate blocks that overlap between 130 and 134, the slide one step
 * higher. The nine ribs start at 10 and step by 13, so the last ends at 10 + 8 * 13 + 8 = 122,
 * exactly where the long groove below them ends. The front sight stands on the ribs at -31, not on
 * the barrel at -26.
 */
const desertEagle = (): Part[] => [
  ...trigger(102, 42, 62, 32, gunmetal),
  part(silver, '152,20 226,20 254,26@4 232,52~ 228,86~ 242,152@6 182,158@6 172,96~ 162,54~', { up: 4, round: 12, ...painted }),
  part(rubber, '172,50@8 222,46@8 218,90~ 232,142@8 188,147@8 178,96~', { up: 5.5, round: 6 }),
  ...screws(4, [202, 92]),
  part(gunmetal, '176,153@3 246,145@3 248,156@3 178,166@3', { up: 5, round: 4 }),
  part(silver, '2,16 244,14 258,24@4 226,46@8 100,46 60,40@8 2,36@4', { up: 7, round: 5, ...painted }),
  part(silver, '-4,-16@3 4,-26@3 134,-26 134,20 -4,20', { up: 9, round: 9, ...painted }),
  part(hollow, box(-5, -9, 5, 14, 2), { up: 7, round: 2 }),
  part(silver, row(9, 13, 0, (x) => box(10 + x, -31, 8, 7, 1)), { up: 9, round: 2, ...painted }),
  part(silver, box(10, -5, 112, 5, 2), { up: 7.6, round: 1.6, ...painted }),
  part(silver, '130,-25@3 230,-25@10 250,-12@5 250,21 130,21', { up: 10, round: 8, ...painted }),
  ...port(134, -25, 42, 19),
  grooves(196, -16, 9, 5, 30, 4, { up: 8 }),
  part(steel, '228,-4@4 246,-8@4 246,2@3 230,5@3', { up: 12, round: 3 }),
  part(gunmetal, '248,-10 262,-20@4 268,-10@4 256,8 248,10', { up: 5, round: 4 }),
  part(blued, '8,-31 12,-40@1 20,-40@1 22,-31', { up: 10, round: 2 }),
  part(blued, '208,-25 211,-34@1 228,-34@1 230,-22', { up: 11, round: 2 }),
  ...screws(3.6, [110, 32], [216, 34]),
];

/**
 * A revolver, so it has neither slide, port nor grooves. The cylinder at 9 covers the frame at 6,
 * and its three flutes are sunk to 7. Each small disc sits on the middle line of a flute: a flute
 * starting at -17 and 7 high is centred on -13.5, which is where the first disc lies. Change both
 * rows together.
 */
const r8 = (): Part[] => [
  ...trigger(148, 38, 62, 34, gunmetal),
  part(darkWood, '206,14~ 232,18~ 246,50~ 262,96~ 284,140~ 270,160~ 232,154~ 222,112~ 208,66~ 196,40~', { up: 5, round: 16, ...painted }),
  part(gunmetal, disc(238, 84, 6), { up: 8, round: 3 }),
  part(gunmetal, '-2,-14@4 4,-20@3 144,-22 144,22 8,22@6 -2,12@4', { up: 7, round: 6, ...painted }),
  part(hollow, row(4, 30, 0, (x) => box(18 + x, -15, 18, 5, 2.5)), { up: 5, round: 1 }),
  part(gunmetal, box(8, 2, 118, 4, 2), { up: 6, round: 1.5, ...painted }),
  part(hollow, box(-3, -6, 5, 11, 2), { up: 5, round: 2 }),
  part(gunmetal, '136,-28@4 222,-28@8 236,-12~ 230,20~ 212,44@8 148,44@6 136,36', { up: 6, round: 5, ...painted }),
  part(steel, box(150, -23, 52, 52, 5), { up: 9, round: 22, ...painted }),
  part(steel, row(3, 0, 17, (_, y) => box(149, -17 + y, 34, 7, 3.5)), { up: 7, round: 3, ...painted }),
  part(gunmetal, row(3, 0, 17, (_, y) => disc(194, -13.5 + y, 2.6)), { up: 7, round: 1 }),
  part(gunmetal, '220,-22 236,-40@4 246,-34@4 240,-14 232,0 222,0', { up: 5, round: 4 }),
  part(blued, '6,-20 16,-32@2 24,-32@2 28,-20', { up: 8, round: 2 }),
  part(blued, '200,-28 203,-35@1 220,-35@1 222,-28', { up: 8, round: 2 }),
  part(gunmetal, disc(214, 10, 5), { up: 10, round: 3 }),
  ...screws(3, [158, 37], [208, 34]),
];

/**
 * The keys are the kind ids that index.ts looks up, so they may differ from the function names.
 * The pair of pistols is one drawing placed twice, each copy turned first and then shifted. The
 * second is raised by 14, which lifts its grip from 4 to 18, above the 10 of the first copy's
 * highest outlines; it also comes last, so it lies in front.
 */
export const pistols = {
  glock, usp, p2000, p250, 'five-seven': fiveSeven, 'tec-9': tec9, cz75,
  'dual-berettas': (): Part[] => [
    ...placed(multiply(shifted(70, -64), turned(14)), beretta()),
    ...placed(multiply(shifted(0, 30), turned(-6)), beretta()).map((one) => ({ ...one, up: one.up + 14 })),
  ],
  'desert-eagle': desertEagle, 'r8-revolver': r8,
};

