import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { logClick, openArticle } from '../actions';
import type { PageElement } from './homeData';

interface Article {
  picture: string;
  summary: string;
  title: string;
  markdown: string;
}

/** An article is a text file: the name of its picture, a line about it, its title, and Markdown from there on. */
export function findArticle(name: string): Article | undefined {
  const file = join(__dirname, 'articles', `${name}.md`);
  if (!existsSync(file)) return undefined;
  const parts = /^picture: (.+)\nsummary: (.+)\n\n# (.+)\n\n([^]+)$/.exec(readFileSync(file, 'utf8'));
  const [, picture = '', summary = '', title = '', markdown = ''] = parts ?? [];
  return { picture, summary, title, markdown };
}

/** A card that opens the article. */
export function articleCard(
  type: 'smallCard' | 'basicCard' | 'fullBleedCard' | 'compactCard',
  name: string,
  origin: string,
): PageElement {
  const { title, summary, picture } = findArticle(name) ?? {};
  const image = `${origin}/media/${picture}`;
  return {
    type,
    key: name,
    title,
    body: type === 'fullBleedCard' ? undefined : summary,
    [type === 'smallCard' ? 'heroImageUrl' : 'imageUrl']: image,
    action: [logClick('Article-Card-Click', { document: name }), openArticle(name)],
  };
}
