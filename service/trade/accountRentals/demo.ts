import { ComplaintState, RentalState } from '@/core/api/accountRentals';
import { demoPhone, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { hour, minute } from '@service/world/time';
import { accountsOf, complain, demo, follow, type AccountRental } from './accountRentals';
import { payIn } from '../wallets';

interface Sample {
  state: RentalState;
  /** In milliseconds. */
  began?: number;
  left?: number;
  complaint?: AccountRental['complaint'];
}

const { unpaid, running, completed, withdrawn } = RentalState;

const samples: Sample[] = [
  { state: unpaid },
  { state: running, began: hour, left: 5 * hour },
  { state: running, began: 2 * hour, left: minute },
  { state: running, began: hour / 2, left: 9 * hour, complaint: { state: ComplaintState.open } },
  { state: running, began: hour, left: 26 * hour, complaint: { state: ComplaintState.accepted, answer: '' } },
  {
    state: running,
    began: hour,
    left: 3 * hour,
    complaint: {
      state: ComplaintState.closed,
      answer: ['账号可正常登录，投诉不成立。', 'The account works, so the rental goes on.'],
    },
  },
  { state: completed, began: 50 * hour },
  {
    state: withdrawn,
    began: 75 * hour,
    complaint: {
      state: ComplaintState.accepted,
      answer: ['账号密码错误，已全额退款。', 'The password was wrong. You got all your money back.'],
    },
  },
];

/** The first user's rentals: one in each state, and one with each kind of complaint. */
function demoRentals(world: World): AccountRental[] {
  const accounts = [...accountsOf(world).values()];
  const random = randomFrom(`${world.seed} account rentals`);
  const now = Date.now();
  return samples.map(({ state, began = 0, left, complaint }, at) => {
    const account = accounts[accounts.length - 1 - at]!;
    const hours = Math.max(account.minHours, left === undefined ? 3 : Math.round((began + left) / hour));
    const rent = account.hourPrice * hours;
    const { deposit } = account;
    const isRefunded = complaint?.state === ComplaintState.accepted;
    return {
      num: random.digits(18),
      account,
      renter: world.userByPhone(demoPhone),
      state,
      hours,
      rent,
      deposit,
      vouchers: [],
      paid: state === unpaid ? 0 : rent + deposit,
      orderedAt: now - began,
      ...(state !== unpaid && { startedAt: now - began, endsAt: left ? now + left : now - began + hours * hour }),
      code: `KLV${random.digits(9)}`,
      complaint,
      refund: isRefunded ? rent + deposit : 0,
    };
  });
}

demo.begin = (world, rentals) => {
  for (const rental of demoRentals(world)) {
    // They were paid before the start, and some have been paid back.
    if (rental.state === running) payIn(world, rental, rental.renter, rental.paid - rental.refund);
    follow(world, rental);
    if (rental.complaint?.state === ComplaintState.open) complain(world, rental, '密码错误', true);
    rentals.set(rental.num, rental);
  }
};
