/*
 * Chooses an emblem for a name and builds it from whatever material the caller wants. A name is
 * tried against the word patterns in order, and one that matches none gets a motif picked by its
 * seed. The motif itself knows only colours and shapes: emblem hands it a paint function that
 * turns each colour into a material and adds the height of the background. The order of the
 * patterns matters, as "hotpot" must meet the bowl before "hot" leads to the flame.
 */
import type { Material } from '../materials';
import type { Palette } from '../palettes';
import { part, type Part, type Style } from '../relief';
import type { Shape } from '../shapes';
import { beasts } from './beasts';
import { things } from './things';

/** Turns a colour into what a motif is made of: enamel, thread, paint. */
export type Stuff = (colour: string) => Material;

/**
 * A motif calls paint once for each part and returns the results. Its up is relative to the
 * emblem: left out it counts as 4, so an emblem raised by 6 puts that part at 10. Style given to
 * emblem is spread last and wins over the motif's own.
 */
export type Motif = (paint: (colour: string, shape: Shape | string, up?: number, style?: Style) => Part, colours: Palette) => Part[];

/**
 * On an equal key the entry from things would replace the one from beasts.
 */
export const motifs = { ...beasts, ...things };
export type MotifId = keyof typeof motifs;

/** What words in a name show; the first match counts. */
const meanings: [RegExp, MotifId][] = [
  [/\brat\b|mouse|鼠/i, 'rat'], [/\box\b|bull|buffalo|牛/i, 'ox'], [/tiger|虎/i, 'tiger'], [/rabbit|bunny|兔/i, 'rabbit'], [/dragon|龙/i, 'dragon'],
  [/snake|serpent|cobra|蛇/i, 'snake'],
  [/horse|steed|马/i, 'horse'], [/goat|ram\b|sheep|羊/i, 'goat'], [/monkey|ape\b|猴/i, 'monkey'], [/dog|hound|狗|犬/i, 'dog'], [/pig|boar|猪/i, 'pig'],
  [/bear|panda|熊/i, 'bear'],
  [/rooster|chick|bird|colibri|鸡|鸟/i, 'chick'], [/owl|nightingale|night porter|猫头鹰/i, 'owl'], [/wolf|fox|狼|狐/i, 'wolf'],
  [/cat\b|cats|kitty|lynx|lion|猫|狮/i, 'cat'], [/shark|鲨/i, 'shark'],
  [/koi|fish|鲤|鱼/i, 'fish'], [/crab|蟹/i, 'crab'], [/jelly|水母/i, 'jelly'], [/starfish|海星/i, 'starfish'], [/conch|shell|螺/i, 'shell'],
  [/paw|爪/i, 'paw'],
  [/ginkgo|leaf|tree|银杏|叶/i, 'leaf'], [/bubble tea|\btea\b|coffee|奶茶|茶/i, 'cup'], [/plane|飞机/i, 'plane'], [/televis|\btv\b|radio|电视/i, 'tv'],
  [/hotpot|noodle|soup god|ramen|火锅|面/i, 'bowl'],
  [/hug|cactus|仙人掌/i, 'cactus'], [/haws|candied|糖葫芦/i, 'skewer'], [/dumpling|bun\b|笼包|饺/i, 'dumpling'], [/lantern|灯笼/i, 'lantern'],
  [/spinning|陀螺/i, 'top'], [/copter|竹蜻蜓/i, 'propeller'],
  [/buoy|浮标/i, 'buoy'], [/bottle|漂流瓶/i, 'bottle'], [/life ring|救生圈/i, 'ring'], [/lighthouse|灯塔/i, 'lighthouse'],
  [/compass|equator|罗盘|指南针/i, 'compass'], [/dice|luck|骰/i, 'dice'],
  [/anchor|pier|harbour|ark|ferry|码头|锚|港|方舟/i, 'anchor'], [/banana|香蕉/i, 'banana'], [/slow|wet floor|warning|caution|慢|小心/i, 'sign'],
  [/boxing|fist|拳/i, 'glove'], [/cloud|sky|云/i, 'cloud'],
  [/stop|hold|here|hand|手/i, 'hand'], [/echo|wave|signal|noise|回声/i, 'rings'],
  [/skull|dead|death|bone|骷髅|死/i, 'skull'], [/fire|flame|hot|burn|boiling|火|炎/i, 'flame'], [/bolt|thunder|lightning|electr|neon|雷|闪电/i, 'bolt'],
  [/crown|king|royal|champion|王|冠/i, 'crown'],
  [/wing|eagle|angel|翼|鹰/i, 'wings'], [/bomb|boom|explo|炸/i, 'bomb'], [/aim|target|sniper|scope|headshot|瞄|狙/i, 'target'],
  [/ghost|spirit|幽灵/i, 'ghost'], [/heart|love|心|爱/i, 'heart'],
  [/gem|diamond|crystal|glass|钻|宝石|琉璃/i, 'gem'], [/rocket|rush|火箭/i, 'rocket'], [/mushroom|蘑菇/i, 'mushroom'],
  [/sword|blade|knife|battle|fight|mountain|剑|刀|战/i, 'swords'],
  [/planet|star|space|galaxy|moon|deep|星|月|空/i, 'planet'], [/mask|oni|demon|devil|samurai|面具|魔/i, 'mask'], [/clover|幸运/i, 'clover'],
  [/rose|flower|花|玫瑰/i, 'rose'],
];

/**
 * The order of these keys decides the fallback in motifOf, so adding or moving a motif changes the
 * emblem of names without a matching word. The shift drops the lowest four bits and keeps the
 * index from being negative: seeds 32 to 47 all give 2.
 */
const ids = Object.keys(motifs) as MotifId[];

/** The emblem that suits a name. */
export const motifOf = (name: string, seed: number): MotifId => meanings.find(([word]) => word.test(name))?.[1] ?? ids[(seed >>> 4) % ids.length]!;

/** An emblem made of `stuff`, raised by `up` above its background. */
export const emblem = (id: MotifId, stuff: Stuff, colours: Palette, up = 0, style: Style = {}): Part[] =>
  motifs[id]((colour, shape, height = 4, how = {}) => part(stuff(colour), shape, { ...how, up: up + height, ...style }), colours);
