import { findFaults, saysYesOrNo } from './callTypes';
import { answeredCalls } from './core/dispatch';
import './areas';

const hours = { IsEnabled: true, NoDisturbanceStartTime: 22, NoDisturbanceEndTime: 7 };
const school = { SchoolName: 'A', Majors: '' };

test.each<[about: string, path: string, part: 'sent' | 'read', carried: unknown, faults: string[]]>([
  ['a record', 'PhoneWithoutDisturbance/SetPhoneDisturbanceIsOpen', 'sent', hours, []],
  [
    'fields of another kind or name',
    'PhoneWithoutDisturbance/SetPhoneDisturbanceIsOpen',
    'sent',
    { IsEnabled: 1, NoDisturbanceStartTime: 22, EndTime: 7 },
    ['IsEnabled is number, not flag', 'NoDisturbanceEndTime is missing', 'EndTime isn’t declared'],
  ],
  ['an empty object', 'OpenBox/TransferBalance', 'sent', {}, []],
  ['`null` in its place', 'OpenBox/TransferBalance', 'sent', null, ['it is null, not record']],
  ['ids that came as numbers', 'Customer/RemoveFavoriteNew', 'sent', [5], []],
  [
    'rows that differ',
    'DefaultSchoolsInfo/DefaultSchoolsInfoList',
    'read',
    [school, { SchoolName: 'B' }],
    ['[].Majors is missing', '[].Majors is there in some states only'],
  ],
  ['a query, whose values are text', 'Order/CancelOrder', 'sent', { OrderId: '5', gameId: '730' }, []],
])('%s', (_about, path, part, carried, faults) => {
  expect(findFaults(path, part, carried, path === 'Order/CancelOrder').map((fault) => fault.split(': ')[1])).toEqual(
    faults,
  );
});

test('a change that answers with `false` counts as failed', () => {
  const ignored = answeredCalls().filter(({ isChange, failsIf, path }) => isChange && !failsIf && saysYesOrNo(path));
  expect(ignored.map(({ path }) => path)).toEqual([]);
});
