import { generateKeyPairSync } from 'node:crypto';
import {
  applyToJoin,
  canSetPowers,
  generateKeys,
  getApplyState,
  getApplyText,
  getProviders,
  getSettingsText,
  RelatedSetType,
  setPowers,
  setRelated,
  unbindProvider,
  type ApiPowers,
  type OpenApplyState,
  type RelatedSetting,
  type ServiceProviderInfo,
} from '@/screens/openplatform/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { drawChoices, pages } from '@service/core/pages';
import { askStaff } from '@service/outside/staff';
import { avatar } from '@service/pictures/address';
import { say } from '@service/records/records';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { checkCode } from '../login/login';

interface Access {
  state: OpenApplyState;
  providers: ServiceProviderInfo[];
  /** Selling has been allowed on its page. */
  maySell: boolean;
}

const nothing: OpenApplyState = {
  AuditStatus: 0,
  Remark: '',
  OpenApiKey: '',
  IsBuy: false,
  IsRent: false,
  IsSell: false,
  IsRsa2Verify: false,
  PublicKey: '',
  DocumentAddress: '',
  CallbackAddress: '',
  CallbackSwitch: false,
  CallbackPublicKey: '',
};

const accessOf = (world: World, user: User): Access =>
  world.part(`open api ${user.id}`, () => ({ state: nothing, providers: [], maySell: false }));

const random = randomFrom(`open api ${Date.now()}`);

const publicKey = () =>
  generateKeyPairSync('rsa', { modulusLength: 2048 })
    .publicKey.export({ type: 'spki', format: 'pem' })
    .toString()
    .replace(/-----[^-]+-----|\s/g, '');

/** The record after the user was accepted. Somebody else may bind providers meanwhile. */
function accept(access: Access, origin: string): void {
  access.state = {
    ...nothing,
    AuditStatus: 2,
    OpenApiKey: random.digits(32),
    DocumentAddress: `${origin}/open-api`,
    CallbackPublicKey: publicKey(),
  };
  access.providers = ['云端店铺助手', 'PriceKeeper'].map((name, at) => ({
    ID: String(at + 1),
    ServiceProviderHead: avatar(name),
    ServiceProviderName: name,
  }));
}

serveSignedIn(getApplyState, (_sent, { world, user }) => accessOf(world, user).state);

serveSignedIn(applyToJoin, ({ DockingType, DockingLanguage }, { world, user, origin }) => {
  const access = accessOf(world, user);
  if (!user.certified) refuse(1, ['请先完成实名认证', 'Please verify your identity first']);
  if (!DockingLanguage) refuse(1, ['请填写对接信息', 'Please say how you connect']);
  if ([1, 2].includes(access.state.AuditStatus)) refuse(1, ['您已提交过申请', 'You have applied already']);
  access.state = { ...nothing, AuditStatus: 1 };
  askStaff(world, {
    user,
    about: ['开放平台申请', 'Application for the open API'],
    detail: `${DockingType === 1 ? '自主对接' : '第三方对接'} ${DockingLanguage}`,
    accept: () => accept(access, origin),
    refuse: (Remark) => void (access.state = { ...nothing, AuditStatus: 3, Remark }),
  });
  return true;
});

function approved({ world, user }: SignedVisit): Access {
  const access = accessOf(world, user);
  return access.state.AuditStatus === 2 ? access : refuse(1, ['开放平台尚未开通', 'You have no access yet']);
}

function changeOf(setting: RelatedSetting): Partial<OpenApplyState> {
  switch (setting.SetType) {
    case RelatedSetType.publicKey:
      return { PublicKey: setting.SetValue };
    case RelatedSetType.callbackAddress:
      return { CallbackAddress: setting.SetValue };
    case RelatedSetType.callbackSwitch:
      return { CallbackSwitch: setting.SetValue === 1 };
    case RelatedSetType.newCallbackKey:
      return { CallbackPublicKey: publicKey() };
    case RelatedSetType.newIdentity:
      return { OpenApiKey: random.digits(32) };
    case RelatedSetType.signature:
      return { IsRsa2Verify: setting.SetValue === 1 };
    default:
      return refuse(1, '参数错误');
  }
}

serveSignedIn(setRelated, (setting, visit) => {
  const access = approved(visit);
  access.state = { ...access.state, ...changeOf(setting) };
  return access.state;
});

/** What is switched on needs a key. Selling has to be allowed on its page, too. */
function checkPowers(wanted: ApiPowers, visit: SignedVisit): void {
  const { state, maySell } = approved(visit);
  const isNew = (power: keyof ApiPowers) => wanted[power] && !state[power];
  if (!state.PublicKey && (isNew('IsBuy') || isNew('IsRent') || isNew('IsSell')))
    refuse(90001, ['请先设置RSA公钥', 'Please set an RSA key first']);
  if (isNew('IsSell') && !maySell)
    refuse(
      90002,
      ['请先完成授权', 'This has to be allowed first'],
      `${visit.origin}/play/open-api?user=${visit.user.id}&language=${visit.language}`,
    );
}

serveSignedIn(canSetPowers, ({ IsBuy, IsRent, IsSell }, visit) => {
  checkPowers({ IsBuy: IsBuy === 'true', IsRent: IsRent === 'true', IsSell: IsSell === 'true' }, visit);
  return true;
});

serveSignedIn(setPowers, ({ IsBuy, IsRent, IsSell, VerfyCode }, visit) => {
  const access = approved(visit);
  checkPowers({ IsBuy, IsRent, IsSell }, visit);
  if (VerfyCode) checkCode(visit.world, visit.user.phone, VerfyCode);
  access.state = { ...access.state, IsBuy, IsRent, IsSell };
  return access.state;
});

/** In one line each, as programs want them. */
const bare = (pem: string | Buffer) => pem.toString().replace(/-----[^-]+-----|\s/g, '');

serveSignedIn(generateKeys, () => {
  const { publicKey: open, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  return {
    PublicKey: bare(open.export({ type: 'spki', format: 'pem' })),
    PKCS1PrivateKey: bare(privateKey.export({ type: 'pkcs1', format: 'pem' })),
    PKCS8PrivateKey: bare(privateKey.export({ type: 'pkcs8', format: 'pem' })),
  };
});

serveSignedIn(getProviders, (_sent, { world, user }) => accessOf(world, user).providers);
serveSignedIn(unbindProvider, ({ id }, visit) => {
  const access = approved(visit);
  const left = access.providers.filter(({ ID }) => ID !== id);
  if (left.length === access.providers.length) refuse(1, ['该服务商已解绑', 'They have no access any more']);
  access.providers = left;
  return true;
});

const applyText: Name = [
  '<p>申请通过后，您将获得专属身份ID与接口文档。开放接口的调用受平台规则约束，违规使用将被停用。</p>',
  '<p>Once you are accepted, you get an identity and the API’s document. The rules of the platform hold for programs, too.</p>',
];
const settingsText: Name = [
  '<p><strong>安全提示</strong></p><p>请勿向他人透露身份ID与私钥。不再使用的权限请及时关闭。</p>',
  '<p><strong>Stay safe</strong></p><p>Show nobody your identity or your private key. Switch off what you no longer use.</p>',
];
serveSignedIn(getApplyText, (_sent, visit) => ({ ActionText: say(applyText, visit) }));
serveSignedIn(getSettingsText, (_sent, visit) => ({ ActionText: say(settingsText, visit) }));

pages.push(
  {
    path: '/play/open-api',
    plays: ['开放平台：允许接口出售饰品', 'The open platform: lets the API sell items'],
    isOpenedByApp: true,
    draw: (query) =>
      drawChoices(
        query,
        ['允许接口出售饰品？', 'May the API sell your items?'],
        ['允许后，返回应用即可开启出售权限。', 'Then go back to the app and switch selling on.'],
        [{ name: ['允许', 'Allow'], says: {}, tells: `/play/open-api/allow?user=${query.user ?? ''}` }],
      ),
  },
  {
    path: '/play/open-api/allow',
    draw: ({ user = '' }, { world }) => {
      const found = world.users.get(user);
      if (found) accessOf(world, found).maySell = true;
      return 'ok';
    },
  },
  {
    path: '/open-api',
    draw: (query) =>
      drawChoices(
        query,
        ['接口文档', 'API document'],
        [
          '所有请求使用HTTPS与JSON，并以RSA2签名。接口：查询价格、下单、上架、改价、下架、查询订单。',
          'All requests are JSON over HTTPS, signed with RSA2. Calls: read prices, order, list, reprice, take off sale, read orders.',
        ],
        [],
      ),
  },
);
