import { content } from './contentTypes';
import { forKnb, sells } from './sales';
import { count, counts } from './words';
import './CommonActivityMainData';
import './festivalTrees';
import './festivals';
import './hours';
import './hunts';
import './offers';
import './passes';
import './rechargeBosses';
import './recharges';
import './serverCelebration';
import './shops';
import './targets';
import './themed';
import './treasureBoard';
import './wheels';

// What the activities of each content type have of their own. Pages that hubs place in a way of their own keep their numbers.

/** Targets of all kinds: so much recharged, spent or slain. */
content(1, {});

/** Gifts for KNB, each so many times. */
sells(2, { asks: forKnb, read: [count('myvalue'), counts()] });
