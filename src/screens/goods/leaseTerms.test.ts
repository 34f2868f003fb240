import { progress, serviceFee } from './leaseTerms';

const lease = { RentDay: 30, RentPrice: 1.01, RentFeeRate: 0.1, LeasedDay: 12, MaxRentDay: 22, ReletDay3Multiple: 0 };

it('counts the days at three times the rent apart, and their fee threefold', () => {
  expect([serviceFee(lease), progress(lease)]).toEqual(['3.03', { days: '12/30', triple: undefined }]);
  const renewed = { ...lease, LeasedDay: 25, ReletDay3Multiple: 8 };
  expect([serviceFee(renewed), progress(renewed)]).toEqual(['4.65', { days: '22/22', triple: '3/8' }]);
});
