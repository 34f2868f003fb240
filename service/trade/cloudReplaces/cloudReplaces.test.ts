import { SlotState } from '@/trade/furnace/records';
import { demoPhone, World } from '@service/world';
import { AS_FURNACE, endCloudReplace, startCloudReplace, tradeUpCloud, type CloudReplace } from './cloudReplaces';
import { supplyAsTrader } from './traders';
import { minute } from '@service/world/time';
import { formulasOf, priceOf } from '../formulas/formulas';
import { fillSlot, furnacesOf, showResult, tradeUpFurnace } from '../furnaces/furnaces';
import { suitedFormulas } from '../formulas/demo';
import { productsOf } from '../products/products';
import { Flow, walletOf } from '../wallets';
import '@service/areas';

const world = new World();
const owner = world.userByPhone(demoPhone);
const formula = (name: string) =>
  [...formulasOf(world).values()].find((one) => one.owner === owner && one.name === name)!;
const productsOfOwner = () => [...productsOf(world).values()].filter((product) => product.owner === owner);

beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());

test('the outcome becomes a product of the owner’s, and whoever has supplied a material is paid', () => {
  const cloud = startCloudReplace(world, owner, formula('第一炉'));
  const friend = world.userByPhone('13800138001');
  const [slot] = cloud.furnace.slots;
  fillSlot(cloud.furnace, slot!, friend, slot!.material, world);
  while (cloud.furnace.slots.some(({ state }) => state === SlotState.empty)) supplyAsTrader(cloud, world);
  const [before, paid, own] = [
    productsOfOwner().length,
    walletOf(world, friend).balance,
    walletOf(world, owner).balance,
  ];
  tradeUpCloud(world, cloud);
  expect(productsOfOwner()).toHaveLength(before + 1);
  expect(productsOfOwner().at(-1)!.asset.type).toBe(cloud.result!.type);
  expect(walletOf(world, friend).balance).toBe(paid + priceOf(slot!.material.type, world));
  expect(walletOf(world, owner).balance).toBe(own);
  expect(() => endCloudReplace(world, cloud)).toThrow();
});

test('what was supplied goes back when it ends: the owner’s to the chosen account, all other to those who gave it', () => {
  const [suited] = suitedFormulas(world);
  const cloud: CloudReplace = startCloudReplace(world, owner, suited!);
  const depot = cloud.furnace.receiver;
  const friend = world.traders[1]!;
  const [mine, theirs] = [owner, friend].map((user, at) => {
    const asset = [...user.accounts[0]!.inventory][0]!;
    world.give(asset, depot);
    fillSlot(cloud.furnace, cloud.furnace.slots[at]!, user, asset, world, asset);
    return asset;
  });
  endCloudReplace(world, cloud, owner.accounts[1]);
  expect(cloud.furnace.slots[0]!.state).toBe(SlotState.returning);
  jest.advanceTimersByTime(30_000);
  expect(cloud.furnace.slots[0]!.state).toBe(SlotState.returned);
  expect(mine!.account).toBe(owner.accounts[1]);
  expect(theirs!.account).toBe(friend.accounts[0]);
});

test('one that runs as a furnace costs and refunds no deposit', () => {
  // The owner's other furnaces do refund theirs.
  furnacesOf(world).clear();
  const cloud = startCloudReplace(world, owner, formula(AS_FURNACE));
  const { furnace } = cloud;
  for (const slot of furnace.slots) fillSlot(furnace, slot, world.traders[2]!, slot.material, world);
  const refunds = () => walletOf(world, owner).movements.filter(({ flow }) => flow === Flow.refund);
  const before = productsOfOwner().length;
  showResult(furnace, tradeUpFurnace(furnace, world), world);
  jest.advanceTimersByTime(5 * minute);
  expect(cloud.result).toBe(furnace.result);
  expect(productsOfOwner()).toHaveLength(before + 1);
  expect(refunds()).toEqual([]);
});
