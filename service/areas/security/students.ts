import {
  certifyStudent,
  getFreeWithdrawal,
  getSchools,
  getStudentCertificate,
  getStudentRecords,
  type StudentCertRecord,
} from '@/screens/security/api';
import { refuse, serve, serveSignedIn } from '@service/core/dispatch';
import { drawChoices, drawPage, pages, saying } from '@service/core/pages';
import { askStaff } from '@service/outside/staff';
import { say } from '@service/records/records';
import type { User, World } from '@service/world';
import type { Name } from '@service/world/terms';
import { serverTime } from '@service/world/time';
import { tips } from '../shell/tips';
import { pageOf } from '../wallet/flows';
import { needCertified, needFace } from './certification';

interface Application {
  at: number;
  /** 0 waits, 1 passed, 2 failed. */
  state: 0 | 1 | 2;
  reason: string;
}

/** The newest first. */
const applicationsOf = (world: World, user: User): Application[] => world.part(`student ${user.id}`, () => []);

/** The next summer but one. */
const graduation = (at: number) => `${new Date(at).getUTCFullYear() + 1}-07-01`;

/** Each of the two calls is read by names of its own, and has all of them. */
function recordOf({ at, state, reason }: Application): StudentCertRecord {
  const until = graduation(at);
  const isOver = state === 1 && serverTime(Date.now()) > until;
  const isEnrolled = Number(state === 1 && !isOver);
  return {
    State: isOver ? 3 : state,
    Remark: reason,
    ApplyTime: serverTime(at),
    EducationState: isEnrolled,
    EdgraduationState: isEnrolled,
    Expected: state === 1 ? until : '',
    Expectedgraduationdate: state === 1 ? until : '',
  };
}
const noRecord: StudentCertRecord = {
  State: -1,
  Remark: '',
  ApplyTime: '',
  EducationState: 0,
  EdgraduationState: 0,
  Expected: '',
  Expectedgraduationdate: '',
};

serveSignedIn(getStudentCertificate, (_sent, { world, user }) => {
  const [last] = applicationsOf(world, user);
  return last ? recordOf(last) : noRecord;
});
serveSignedIn(getStudentRecords, ({ PageIndex, PageSize }, { world, user }) =>
  pageOf(applicationsOf(world, user).map(recordOf), PageIndex, PageSize),
);

serveSignedIn(certifyStudent, ({ verifyCode }, { world, user }) => {
  needCertified(user);
  needFace(world, user);
  if (!verifyCode.trim()) refuse(300108, ['请输入学籍在线验证码', 'Enter your verification code']);
  const made: Application = { at: Date.now(), state: 0, reason: '' };
  applicationsOf(world, user).unshift(made);
  askStaff(world, {
    user,
    about: ['在校生认证', 'Student certification'],
    detail: verifyCode,
    accept: () => void (made.state = 1),
    refuse: (reason) => Object.assign(made, { state: 2, reason }),
  });
  return true;
});

const schools: readonly [school: Name, major: Name][] = [
  [
    ['滨江职业学院', 'Riverside College'],
    ['物流管理', 'Logistics'],
  ],
  [
    ['北岭科技大学', 'Northridge University'],
    ['市场营销', 'Marketing'],
  ],
  [
    ['南湖师范学院', 'South Lake College of Education'],
    ['学前教育', 'Preschool education'],
  ],
  [
    ['东港财经大学', 'Eastport School of Finance'],
    ['会计学', 'Accounting'],
  ],
  [
    ['西山美术学院', 'West Hill Academy of Arts'],
    ['视觉设计', 'Visual design'],
  ],
  [
    ['云台工业大学', 'Yuntai University of Technology'],
    ['机械工程', 'Engineering'],
  ],
  [
    ['白石体育学院', 'White Stone College of Sports'],
    ['运动训练', 'Sports'],
  ],
];
serve(getSchools, (_sent, visit) =>
  schools.map(([school, major]) => ({ SchoolName: say(school, visit), Majors: say(major, visit) })),
);

tips[16] = ['认证有效期内，每月可享一次免手续费提现。', 'While it is valid, one withdrawal a month is free of charge.'];

const isStudent = (world: World, user: User) => applicationsOf(world, user)[0]?.state === 1;

serveSignedIn(getFreeWithdrawal, (_sent, visit) => {
  const isFree = isStudent(visit.world, visit.user);
  return {
    IsFreeWithdrawal: isFree,
    FreeWithdrawalInfo: isFree
      ? `${visit.origin}/free-withdrawal?language=${visit.language}`
      : say(['请先完成在校生认证', 'Please verify first that you are a student'], visit),
  };
});

// The share site's page for students, and the one that grants the free withdrawal.
pages.push(
  {
    path: '/site/WithdrawalFeeFree',
    draw: (query) =>
      drawChoices(
        query,
        ['学生免提现手续费', 'Free withdrawals for students'],
        ['在校生每月可免手续费提现一次', 'Students withdraw once a month without a fee'],
        [
          { name: ['去认证', 'Verify that I’m a student'], says: { type: 0 } },
          { name: ['领取权益', 'Get my free withdrawal'], says: { type: 1 } },
        ],
      ),
  },
  {
    path: '/free-withdrawal',
    draw: (query) =>
      drawPage(
        query,
        say(['领取成功', 'It’s yours'], saying(query)),
        `<p>${say(['本月可免手续费提现一次', 'One withdrawal this month is free'], saying(query))}</p>`,
      ),
  },
);
