import { isURL } from '@/core/helpers/checks';
import { htmlDecode } from '@/core/helpers/html';
import { handleImageUrl } from '@/core/helpers/pictures';
import type { ChatMessage } from './api';
import { customEmojiMap, emojiMap } from './emoji';

export interface Piece {
  kind: 'text' | 'link' | 'emoji' | 'picture';
  text: string;
}

/** The parsed content of a message. */
interface ReadContent {
  /** Texts, links and emoji, rendered as one paragraph. */
  line: Piece[];
  pictures: string[];
  video?: string;
}

const emoji = String.raw`\[\/\w+\]`;
/** The addresses of pictures have no scheme; an address with one is a link. */
const picture = String.raw`\/\/[^\s?]*?\.(?:png|jpg|jpeg|gif|svg)(?:\?.*)?`;
const link = String.raw`https?:\/\/\S+`;
const marked = new RegExp(`(${emoji}|${picture}|${link})`);
const isEmoji = new RegExp(`^${emoji}$`);
const isPicture = new RegExp(`^${picture}$`);
const isLink = new RegExp(`^${link}$`);

/** The text without HTML tags. Keeps a "<" that doesn't start a tag. */
const plainOf = (content: string) =>
  htmlDecode(htmlDecode(content))
    .replace(/<[/!]?[a-z][^>]*>/gi, '')
    .trim();

function piecesOf(text: string): Piece[] {
  const pieces = text.split(marked).flatMap((part): Piece[] => {
    if (isEmoji.test(part)) return [{ kind: 'emoji', text: part }];
    if (isPicture.test(part)) return [{ kind: 'picture', text: part }];
    if (!isLink.test(part)) return [{ kind: 'text', text: part }];
    // Separates emoji codes from a link that they directly follow.
    const codes = part.match(/\[\/?\w+\]/g) ?? [];
    return [
      { kind: 'link', text: part.replace(/\[\/?\w+\]/g, '') },
      ...codes.map((code): Piece => ({ kind: 'emoji', text: code })),
    ];
  });
  return pieces.filter(({ text: own }) => own);
}

/** Parses a message that isn't HTML. */
export function handleMsgContent({ Content, ContentType }: Pick<ChatMessage, 'Content' | 'ContentType'>): ReadContent {
  const text = plainOf(Content);
  const address = handleImageUrl(text) ?? '';
  const isAddress = !!text && isURL(address);
  if (ContentType === 3 && isAddress) return { line: [], pictures: [], video: address };
  if (ContentType === 2 && isAddress) return { line: [], pictures: [text] };
  const pieces = piecesOf(text);
  return {
    line: pieces.filter(({ kind }) => kind !== 'picture'),
    pictures: pieces.flatMap(({ kind, text: own }) => (kind === 'picture' ? [own] : [])),
  };
}

const references: Record<string, string> = {
  '&lt;': '<',
  '&gt;': '>',
  '&amp;': '&',
  '&quot;': '"',
  '&#39;': "'",
  '&nbsp;': ' ',
  '&emsp;': '  ',
};

/** The HTML of a message. An emoji code at its start becomes a picture. */
export function handleImageAndTextContent(content: string): string {
  const html = htmlDecode(content.trim())
    .replace(/&(?:lt|gt|amp|quot|#39|nbsp|emsp);/g, (reference) => references[reference]!)
    .replaceAll('src="//', 'src="https://');
  const code = new RegExp(`^${emoji}`).exec(html)?.[0] ?? '';
  const address = emojiMap.get(code) ?? customEmojiMap.get(code);
  return address ? `<img src="${address}" />${html.slice(code.length)}` : html;
}

function readJson(text: string | undefined): Record<string, unknown> {
  try {
    const read: unknown = JSON.parse(text ?? '');
    return read && typeof read === 'object' ? (read as Record<string, unknown>) : {};
  } catch {
    return {};
  }
}

/** The fields in `AdditionContent`; empty if it isn't JSON. */
export const additionOf = ({ AdditionContent }: Pick<ChatMessage, 'AdditionContent'>): Record<string, unknown> =>
  readJson(AdditionContent);

/** The related questions of the robot's answer. */
export function relatedQuestions(message: Pick<ChatMessage, 'AdditionContent'>): string[] {
  const questions = (additionOf(message).RelatedQuestion ?? {}) as Record<string, unknown>;
  return Object.keys(questions).flatMap((_key, at) => {
    const question = questions[at + 1];
    return typeof question === 'string' && question ? [question] : [];
  });
}
