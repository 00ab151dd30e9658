import type { Rows } from './Tables';
import { pageNames } from './itemtype.forge';
import { depths, realms } from './duplicate';

/** Ways of `consumerguideresource`. */
const [GEMS, SKILLS, DREAMS, NAMES] = [90, 91, 92, 93];
const highest = 31;

/** What each realm level opens, as gems, skills and dreams ask for it: ways there, and what it is. */
export const rows: Rows<{ id: number; resourcelink: string; artredesc: string }> = Object.fromEntries(Array.from({ length: highest }, (_, i) => i + 1).flatMap((level) => {
  const news: (readonly [way: number, what: string])[] = [
    ...(level % 3 === 1 ? [[NAMES, 'Danh xưng mới bên tên của bạn'] as const] : []),
    ...pageNames.flatMap((name, page) => (page && 3 * page === level ? [[GEMS, `Khảm được ${name} Ngọc`] as const] : [])),
    ...(level === 2 ? [[SKILLS, 'Học được kỹ năng Long Hành'] as const] : []),
    ...realms.flatMap((realm, depth) => (realm === level ? [[DREAMS, `Vào được tầng mộng ${depths[depth]}`] as const] : [])),
  ];
  return news.length ? [[level, { id: level, resourcelink: news.map(([way]) => way).join('|'), artredesc: news.map(([, what]) => what).join('-') }]] : [];
}));
