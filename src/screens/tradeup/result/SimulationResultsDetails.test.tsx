import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { simulationRecord } from '@service/trade/formulas/records';
import { formulasOf, isMaterial, newFormula } from '@service/trade/formulas/formulas';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { routeError } from '@/core/net/errorRouting';
import { setErrorRouting } from '@/core/net/FetchManager';
import { hasUnsavedMaterials } from '@/trade/formulas/inProgress';
import { materialsOf } from '@/trade/formulas/records';
import { getFormula, saveSimulation, type CloudReplaceDetail } from '@/core/api/formulas';
import { ownNames } from '@/core/api/ownNames';
import { renderScreen } from '@/testing/renderScreen';
import type { SaveFormulaParams } from '../params';
import SimulationResultsDetails from './SimulationResultsDetails';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const visit = { world: service.world, user, language: '2', origin: '', headers: {} };
const [formula] = formulasOf(service.world).values();
const results = simulationRecord(formula!.materials, visit);

beforeEach(() => {
  signIn(user.id, { RefreshTokenKey: 'r', LanguageAutoKey: false });
  jest.useFakeTimers();
});
afterEach(() => {
  service.before('*', undefined);
  jest.useRealTimers();
});
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

describe('a cloud replace', () => {
  const groups = results.MaterialFromWeaponBoxs!.map((group) => ({
    ...group,
    FormulaMaterials: group.FormulaMaterials!.map((material, at) => ({ ...material, MaterialState: at ? 9 : 0 })),
  }));
  // Servers may send a number.
  const idOf = (more: Partial<CloudReplaceDetail>) => JSON.stringify(more).length;
  const open = async (more: Partial<CloudReplaceDetail>, isRevealed = false) => {
    service.before('YunReplace/YunReplaceDetail', () =>
      reply({
        YunNum: 'Y1',
        TotalCost: 30,
        CapRate: 0.5,
        MaterialFromWeaponBoxs: groups,
        ResultFromWeaponBoxs: results.ResultFromWeaponBoxs,
        ...more,
      }),
    );
    renderScreen(<SimulationResultsDetails />, {
      params: { type: '6', formulaID: idOf(more), isRevealed },
    });
    await pass(500);
  };

  test('offers its open slots until it has ended', async () => {
    const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
    await open({ IsEnd: false });
    expect(screen.getAllByText('已添加').length).toBeGreaterThan(0);
    fireEvent.press(screen.getByText('待供应'));
    const supplied = { FurnaceId: idOf({ IsEnd: false }), allowReplace: true };
    expect(push).toHaveBeenCalledWith('/FurnaceAddMaterialView', expect.objectContaining(supplied));
    screen.unmount();
    await open({ IsEnd: true });
    expect(screen.queryByText('待供应')).toBeNull();
    expect(screen.queryByText('供应材料')).toBeNull();
  });

  test('covers what has come out until its user has looked, and tells the server then', async () => {
    service.before('YunReplace/UserResultChecked', () => reply(true));
    const done = { IsExistsReal: true, ResultEstimateCost: 98765, RealResultInfo: results.ResultFromWeaponBoxs };
    await open(done);
    expect(screen.queryByText(/98765/)).toBeNull();
    fireEvent.press(screen.getAllByText('查看结果')[0]!);
    await pass(500);
    fireEvent.press(screen.getByText('直接查看'));
    fireEvent.press(screen.getByRole('button', { name: '关闭' }));
    await pass(500);
    expect(screen.queryByText('查看结果')).toBeNull();
    expect(screen.getByText(/98765/)).toBeTruthy();
    expect(service.seen.find(({ path }) => path === 'YunReplace/UserResultChecked')?.sent).toEqual({
      yunReplaceId: String(idOf(done)),
    });
    screen.unmount();
    await open(done, true);
    expect(screen.queryByText('查看结果')).toBeNull();
  });
});

test('a formula is saved once, also by whoever has closed the form and asks again on a slow line', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  service.before(saveSimulation.path, () => new Promise(() => undefined));
  renderScreen(<SimulationResultsDetails />, { params: { type: 4, results, describe: '1' } });
  await pass(500);
  const save = async () => {
    fireEvent.press(screen.getByRole('button', { name: '保存' }));
    const { saveFormula } = push.mock.lastCall![1] as SaveFormulaParams;
    void saveFormula('1', jest.fn());
    await pass(2000);
  };
  await save();
  await save();
  expect(service.count(saveSimulation.path)).toBe(1);
});

test('a changed formula is saved under its id, in the kind that it came in', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  service.before(saveSimulation.path, () => reply({ FormulaID: 7 }));
  renderScreen(<SimulationResultsDetails />, { params: { type: 4, results, formulaId: 7, describe: '1' } });
  fireEvent.press(screen.getByRole('button', { name: '保存' }));
  void (push.mock.lastCall![1] as SaveFormulaParams).saveFormula('1', jest.fn());
  await pass(500);
  expect(service.seen.findLast(({ path }) => path === saveSimulation.path)?.sent).toMatchObject({ FormulaID: 7 });
});

test('what was made of a formula that is deleted meanwhile is saved as a new one', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const before = new Set(formulasOf(service.world).keys());
  service.before(saveSimulation.path, undefined);
  renderScreen(<SimulationResultsDetails />, { params: { type: 4, results, formulaId: 'deleted', describe: '1' } });
  fireEvent.press(screen.getByRole('button', { name: '保存' }));
  void (push.mock.lastCall![1] as SaveFormulaParams).saveFormula('改过的配方', jest.fn());
  await pass(500);
  const added = [...formulasOf(service.world).values()].filter(({ id }) => !before.has(id));
  expect(added.map(({ name }) => name)).toEqual(['改过的配方']);
});

test('a formula that hasn’t reached the server isn’t taken for an older one of the same name', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const otherWears = formula!.materials.map((material) => ({ ...material, wear: material.wear! / 2 }));
  const older = newFormula(service.world, user, '同名', otherWears);
  formulasOf(service.world).set(older.id, older);
  renderScreen(<SimulationResultsDetails />, { params: { type: 4, results } });
  fireEvent.press(screen.getByRole('button', { name: '保存' }));
  const { saveFormula } = push.mock.lastCall![1] as SaveFormulaParams;
  stored.set('MyFormulaDatas', [{ HashName: 'P250 | Sand Dune' }] as never);
  // The simulator, which closes by that, would be kept for its materials.
  const leave = jest.fn(() => expect(hasUnsavedMaterials()).toBe(false));
  const save = async () => {
    void saveFormula(older.name, leave);
    await pass(500);
  };
  service.before(saveSimulation.path, () => {
    throw new TypeError('Network request failed');
  });
  await save();
  expect(leave).not.toHaveBeenCalled();
  expect(hasUnsavedMaterials()).toBe(true);
  service.before(saveSimulation.path, undefined);
  service.loseAnswer(saveSimulation.path);
  await save();
  expect(leave).toHaveReturnedTimes(1);
});

test.each([0, '0'])('a formula in review isn’t sent to the square again: %p', async (AuditStatus) => {
  service.before('ReplaceSimulation/FormulaDetail', () => reply({ ...results, AuditStatus }));
  renderScreen(<SimulationResultsDetails />, { params: { type: 1, formulaID: typeof AuditStatus } });
  await pass(500);
  expect(screen.getByRole('button', { name: '编辑' })).toBeTruthy();
  expect(screen.queryByRole('button', { name: '发布广场' })).toBeNull();
});

describe('a trade-up for real', () => {
  const open = async (stockIds = ['1', '2']) => {
    renderScreen(<SimulationResultsDetails />, { params: { type: 4, results, isOneClickFurnace: true, stockIds } });
    fireEvent.press(screen.getByRole('button', { name: '一键汰换' }));
    fireEvent.press(screen.getByRole('button', { name: '确定' }));
    await pass(300);
  };

  test('can be tried again when the game can’t be reached', async () => {
    service.before('ReplaceDiagnosis/MNOneKeyReplace', () => reply({ Flag: 100 }));
    await open();
    await pass(2100);
    fireEvent.press(screen.getByRole('button', { name: '重试' }));
    await pass(2500);
    expect(service.seen.filter(({ path }) => path.includes('MNOneKeyReplace'))).toHaveLength(2);
    fireEvent.press(screen.getByRole('button', { name: '登录游戏汰换' }));
    expect(screen.getByRole('button', { name: '一键汰换' })).toBeTruthy();
  });

  test('says why the server refuses it, and stays on offer', async () => {
    service.before('ReplaceDiagnosis/MNOneKeyReplace', () => reply(null, 500, '饰品已不在库存'));
    await open();
    expect(screen.getByText('饰品已不在库存')).toBeTruthy();
    expect(screen.getByRole('button', { name: '一键汰换' })).toBeTruthy();
  });

  test('costs nobody the chosen materials when one of them has been sold', async () => {
    const left = [...user.accounts[0]!.inventory].find(({ type }) => isMaterial(type, service.world))!.stockId;
    const chosen = [left, '1'].map((StockId) => ({ StockId, HashName: 'P250', Property: [] }));
    stored.set('MyFormulaDatas', chosen);
    await open([left, '1']);
    expect(stored.get('MyFormulaDatas')).toEqual([chosen[0]]);
    expect(screen.getByText('其中1项状态已变更，已为您移除，请重新提交')).toBeTruthy();
    expect(screen.queryByRole('button', { name: '一键汰换' })).toBeNull();
  });

  test('isn’t offered again when nobody knows whether it has happened', async () => {
    service.isLost = true;
    await open();
    service.isLost = false;
    await waitFor(() => expect(screen.getByText(/汰换可能已经完成/)).toBeTruthy());
    fireEvent.press(screen.getByRole('button', { name: '知道了' }));
    expect(screen.queryByRole('button', { name: '一键汰换' })).toBeNull();
  });

  test('leads to Steam’s login where that has expired', async () => {
    setErrorRouting(routeError);
    const go = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
    service.before('ReplaceDiagnosis/MNOneKeyReplace', () => reply(null, 400101, '请重新登录Steam'));
    await open();
    expect(go).toHaveBeenCalledWith('/TipBindSteam', expect.objectContaining({ errorCode: 400101 }));
    expect(screen.getByRole('button', { name: '一键汰换' })).toBeTruthy();
  });
});

test('a formula that is composed while the last one is being saved stays', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  const [first, second] = results.MaterialFromWeaponBoxs!.flatMap(materialsOf);
  stored.set('MyFormulaDatas', [first!]);
  renderScreen(<SimulationResultsDetails />, { params: { type: 4, results } });
  fireEvent.press(screen.getByRole('button', { name: '保存' }));
  const { saveFormula } = push.mock.lastCall![1] as { saveFormula: (name: string) => Promise<boolean> };
  let answer: (() => void) | undefined;
  service.before('ReplaceSimulation/SaveSimulationResult', () => new Promise<void>((resolve) => (answer = resolve)));
  act(() => void saveFormula('第一份'));
  await pass(100);
  stored.set('MyFormulaDatas', [second!]);
  answer!();
  await pass(500);
  expect(stored.get('MyFormulaDatas')).toEqual([second]);
});

describe('a trade-up that was made', () => {
  const made = { RealHashName: 'x', RealName: '产物', replaceBoxs: results.MaterialFromWeaponBoxs };
  const open = async (more: object) => {
    service.before(ownNames.realTradeUp, () => reply({ ...made, ...more }));
    renderScreen(<SimulationResultsDetails />, {
      params: { type: 2, formulaID: JSON.stringify(more), isMySelf: true },
    });
    await pass(500);
  };

  test('keeps its materials when there are no cheaper ones', async () => {
    await open({ OptimizationScore: 5 });
    const [material] = results.MaterialFromWeaponBoxs!.flatMap(materialsOf);
    const shown = () => screen.getAllByText(material!.SPName!).length;
    const before = shown();
    service.before('ReplaceDiagnosis/OptimizationFormula', () =>
      reply({ OptimizationMSG: '已是最优', replaceBoxModels: [] }),
    );
    fireEvent.press(screen.getByRole('button', { name: '一键优化' }));
    await pass(500);
    expect(shown()).toBe(before);
  });

  test('isn’t said to be poor without a score', async () => {
    await open({ OptimizationScore: null });
    expect(screen.queryByRole('button', { name: '一键优化' })).toBeNull();
  });
});

test('a wear that is saved late leaves the one that is typed since', async () => {
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  service.before(saveSimulation.path, () => late.then(() => reply({ FormulaID: formula!.id })));
  renderScreen(<SimulationResultsDetails />, { params: { type: 1, formulaID: formula!.id } });
  await pass(500);
  const write = async (wear: string) => {
    fireEvent.press(screen.getAllByLabelText(/修改磨损值/)[0]!);
    await pass(500);
    fireEvent.changeText(screen.getByPlaceholderText('请输入新的磨损值'), wear);
  };
  await write('0.1');
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  await pass(500);
  fireEvent.press(screen.getByRole('button', { name: '取消' }));
  await write('0.2');
  answer();
  await pass(500);
  expect(screen.getByDisplayValue('0.2')).toBeOnTheScreen();
});

test('another wear for one material leaves the name and the wears that another phone has saved meanwhile', async () => {
  service.before(getFormula.path, undefined);
  renderScreen(<SimulationResultsDetails />, { params: { type: 1, formulaID: formula!.id } });
  await pass(500);
  Object.assign(formula!, {
    name: 'Newer',
    materials: formula!.materials.map((material, at) => (at ? { ...material, wear: 0.0321 } : material)),
  });
  fireEvent.press(screen.getAllByLabelText(/修改磨损值/)[0]!);
  fireEvent.changeText(screen.getByPlaceholderText('请输入新的磨损值'), '0.1');
  await pass(500);
  service.seen.length = 0;
  service.before(saveSimulation.path, () => reply({ FormulaID: formula!.id }));
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  await pass(1000);
  const sent = service.seen.find(({ path }) => path === saveSimulation.path)!.sent as {
    FormulaDescribe: string;
    Materials: { WearValue?: number | string | null }[];
  };
  expect(sent.FormulaDescribe).toBe('Newer');
  expect(sent.Materials.filter(({ WearValue }) => Number(WearValue) === 0.0321)).toHaveLength(
    formula!.materials.length - 1,
  );
});
