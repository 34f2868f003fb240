import { randomBytes } from '@/platform/random';
import { SteamCookieKey } from '@/core/settings';

type Forge = typeof import('node-forge');

/** Neither phones nor browsers have both ciphers built in. The library loads when first needed. */
async function load(): Promise<Forge> {
  const loaded = (await import('node-forge')) as Forge & { default?: Forge };
  const forge = loaded.default ?? loaded;
  // On phones the library finds no random source by itself.
  (forge.random as unknown as { seedFileSync: (count: number) => string }).seedFileSync = (count) =>
    String.fromCharCode(...randomBytes(count));
  return forge;
}

/** RSA with the server's public key (PKCS #1 v1.5), as Base64. */
export async function encryptForServer(text: string, publicKey: string): Promise<string> {
  const { pki, util } = await load();
  const pem = publicKey.includes('-----')
    ? publicKey
    : `-----BEGIN PUBLIC KEY-----\n${publicKey}\n-----END PUBLIC KEY-----`;
  return util.encode64(pki.publicKeyFromPem(pem).encrypt(util.encodeUtf8(text), 'RSAES-PKCS1-V1_5'));
}

/** For Steam cookies: DES-CBC with the key as initialisation vector, as Base64. The server accepts no other form. */
export async function encrypt(text: string): Promise<string> {
  const { cipher, util } = await load();
  const des = cipher.createCipher('DES-CBC', SteamCookieKey);
  des.start({ iv: SteamCookieKey });
  des.update(util.createBuffer(text, 'utf8'));
  des.finish();
  return util.encode64(des.output.getBytes());
}

/** HMAC with SHA-1, as Steam Guard uses it. `key` is Base64; text and result are binary, one character for each byte. */
export async function signWithSha1(text: string, key: string): Promise<string> {
  const { hmac, util } = await load();
  const signing = hmac.create();
  signing.start('sha1', util.decode64(key));
  signing.update(text);
  return signing.digest().getBytes();
}
