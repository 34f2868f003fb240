import { Common479DFA, type Colours } from '@/core/theme/colours';
import { cleanHtml } from './html';

export interface Article {
  Title?: string | null;
  CreateTime?: string;
  Content: string | null;
}

/**
 * A help article, agreement or notice as a page of its own, in the theme's colours. Editors leave colours and widths in their texts:
 * they are overridden, or dark text would be on a dark background.
 */
export const articlePage = ({ Title, CreateTime, Content }: Article, colours: Colours): string => `<!doctype html>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<meta name="format-detection" content="telephone=no">
<style>
* { color: inherit !important; background: transparent !important; max-width: 100% !important; white-space: normal !important; }
html { background: ${colours.ItemBackGroundColor} !important; }
body { margin: 0; padding: 20px 16px 40px; color: ${colours.MainTitleColor} !important; font: 14px/1.7 PingFangSC-Regular, 'PingFang SC', -apple-system, sans-serif; overflow-wrap: anywhere; }
h1 { margin: 0; font-size: 20px; line-height: 1.4; font-weight: 600; }
time { display: block; margin: 6px 0 20px; font-size: 12px; color: ${colours.SubTitleColor} !important; }
main > div, li { margin: 0 0 10px; }
h2, h3 { margin: 24px 0 6px; font-size: 16px; font-weight: 600; }
ul, ol { margin: 0 0 10px; padding-left: 20px; }
a { color: ${Common479DFA} !important; text-decoration: none; }
img { height: auto; border-radius: 8px; }
td, th { padding: 6px 12px 6px 0; text-align: left; vertical-align: top; border-bottom: 1px solid ${colours.separatorColor}; }
</style>
${Title ? `<h1>${cleanHtml(Title)}</h1>` : ''}
${CreateTime ? `<time>${cleanHtml(CreateTime)}</time>` : ''}
<main>${cleanHtml(Content)}</main>`;
