import { getIntegrityInfo, type IntegrityApplication, type IntegrityTypeInfo } from '@/core/api/integrity';
import {
  applyForIntegrity,
  getApplicant,
  getIntegrityContract,
  getIntegrityLevels,
  getIntegrityRates,
  hasFaceCertificate,
  signIntegrity,
  type IntegrityForm,
} from '@/screens/integrity/api';
import { refuse, serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { pages } from '@service/core/pages';
import { makePdf } from '@service/core/pdf';
import { hasPassedFace } from '@service/outside/face';
import { askStaff } from '@service/outside/staff';
import { say } from '@service/records/records';
import { isSignedIn } from '@service/trade/steamTroubles';
import { levels, trustOf, type Level } from '@service/trade/trust';
import type { User, World } from '@service/world';
import { phoneOf } from '@service/world/people';
import { randomFrom } from '@service/world/random';
import { needCertified, needFace, personOf } from '../security/certification';

type Application = Omit<IntegrityApplication, 'UpImgs'> & { UpImgs: string[] };

interface Member {
  last?: Application;
  /** The contract covers later applications, too. */
  hasSigned: boolean;
}

const memberOf = (world: World, user: User): Member => world.part(`member ${user.id}`, () => ({ hasSigned: false }));
const random = randomFrom(`applications ${Date.now()}`);

const levelRecord = (level: Level, visit: Visit): IntegrityTypeInfo => ({
  IntegrityPayType: level.code,
  IntegrityTypeCinese: say(level.name, visit),
  Description: say(level.text, visit),
  AviliableRate: level.spend,
  CashRate: level.withdraw,
  IsAnXinBuy: level.isSafe,
  CanApply: level.isOpen,
});

serveSignedIn(getIntegrityLevels, (_sent, visit) => levels.map((level) => levelRecord(level, visit)));

serveSignedIn(getIntegrityInfo, (sent, visit) => {
  const { world, user } = visit;
  const { last } = memberOf(world, user);
  const { level, barred } = trustOf(world, user);
  const { Description, AviliableRate, CashRate, IsAnXinBuy } = levelRecord(level, visit);
  const info = {
    IsDisable: !!barred,
    DisableReason: barred ? say(barred, visit) : '',
    IsCanUpLevel: !barred,
    LastApplyInfo: last ? { ...last } : level.code ? approved(level) : null,
    LastSuccessInfo: user.certified ? { PayType: level.code, Description, AviliableRate, CashRate, IsAnXinBuy } : null,
    CanApplyIntegrityPaysInfos: levels
      .filter(({ code, isOpen }) => code > level.code && isOpen)
      .map((each) => levelRecord(each, visit)),
  };
  // The user sees the rejection with this response.
  if (last?.Status === -100 && (sent as { IsNeedUpdate?: string } | null)?.IsNeedUpdate === 'true') last.IsLook = true;
  return info;
});

/** The application of somebody who has had a level all along. */
const approved = ({ code }: Level): Application => ({
  ID: '1',
  Status: 100,
  IsSign: true,
  IsLook: true,
  PayType: code,
  Remark: '',
  UpImgs: [],
  StandbyName: '',
  StandbyPhone: '',
});

serveSignedIn(getIntegrityRates, (_sent, { world, user }) => {
  const { level } = trustOf(world, user);
  return {
    AviliableRate: level.spend,
    TransferRate: level.withdraw,
    CashRate: level.withdraw,
    IsSign: level.code > 0,
  };
});

serveSignedIn(hasFaceCertificate, (_sent, { world, user }) => hasPassedFace(world, user));
serveSignedIn(getApplicant, (_sent, { world, user }) => ({
  RealName: personOf(world, user)?.name ?? '',
  BindPhone: phoneOf(user),
}));

/** Refuses what the form should have caught. */
function check({ PayType, UpImgs, StandbyName, StandbyPhone }: IntegrityForm, { world, user }: SignedVisit): Level {
  const level = levels.find(({ code, isOpen }) => code === PayType && code > 0 && isOpen);
  if (!level) return refuse(300110, ['该等级暂不可申请', 'This level can’t be applied for now']);
  needFace(world, user);
  if (!user.accounts.length || user.accounts.some((account) => !account.hidden && !isSignedIn(account)))
    refuse(300111, ['请先登录所有Steam账号', 'Please log all Steam accounts in first']);
  if (PayType > 1 && (UpImgs.length < 2 || !StandbyName || StandbyPhone.length !== 11))
    refuse(300108, ['请补充地址证明和紧急联系人', 'Proofs of your address or an emergency contact are missing']);
  return level;
}

/** The staff looks at a complete application. */
function submit({ world, user }: SignedVisit, application: Application): void {
  application.IsSign = true;
  const level = levels.find(({ code }) => code === application.PayType)!;
  askStaff(world, {
    user,
    about: [`DudirEdir：${level.name[0]}`, `DudirEdir: ${level.name[1]}`],
    accept: () => {
      application.Status = 100;
      trustOf(world, user).level = level;
    },
    refuse: (reason) => Object.assign(application, { Status: -100, Remark: reason }),
  });
}

serveSignedIn(applyForIntegrity, (sent, visit) => {
  const { world, user } = visit;
  needCertified(user);
  if (trustOf(world, user).barred)
    refuse(300110, ['您暂不可申请，请联系客服', 'You can’t apply. Please contact support.']);
  check(sent, visit);
  const member = memberOf(world, user);
  const { last } = member;
  if (last?.Status === 0 && last.IsSign) refuse(300109, ['申请正在审核中', 'Your application is being looked at']);
  const { Id, PayType, UpImgs, StandbyName, StandbyPhone } = sent;
  // One that was approved stands for the level in force.
  const isSame = !!last && last.Status !== 100;
  if (Id && !(isSame && last.ID === Id && last.PayType === PayType))
    refuse(300110, ['该申请已失效，请重新申请', 'This application is over. Please make another.']);
  member.last = {
    ID: Id ?? (last?.Status === 0 ? last.ID : random.digits(10)),
    Status: 0,
    IsSign: false,
    IsLook: false,
    Remark: '',
    PayType,
    UpImgs,
    StandbyName,
    StandbyPhone,
  };
  if (member.hasSigned) submit(visit, member.last);
  return { Flag: member.hasSigned ? 9 : 2, IntegrityInfo: member.last };
});

serveSignedIn(signIntegrity, ({ Sign }, visit) => {
  const member = memberOf(visit.world, visit.user);
  const { last } = member;
  if (!last || last.Status !== 0 || last.IsSign) return false;
  if (!Sign.startsWith('data:image/png')) refuse(300108, ['请先签名', 'Please sign first']);
  member.hasSigned = true;
  submit(visit, last);
  return true;
});

serveSignedIn(getIntegrityContract, (_sent, { origin }) => ({ UserContractUrl: `${origin}/play/contract.pdf` }));
pages.push({
  path: '/play/contract.pdf',
  type: 'application/pdf',
  draw: () =>
    makePdf([
      'DudirEdir',
      '合同',
      '',
      '一、平台按认证等级，允许用户提前使用待结算的货款。',
      '二、撤回已售出饰品的，用户应退还已使用的款项并支付违约金。',
      '三、本合同自用户签名并通过审核之日起生效。',
      '',
      '1. Depending on their level, users may use the money of sales before it is settled.',
      '2. Who takes back what was sold returns that money and pays a penalty.',
      '3. This contract holds once it is signed and the application is approved.',
    ]),
});
