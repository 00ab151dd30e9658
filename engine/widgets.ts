// Files the platform's component types under the names that layouts use.
import { REG } from './ClassRegistry';
import { List } from './List';
import { ScrollPanel } from './ScrollPanel';
import { Sprite } from './Sprite';
import { View } from './View';

REG('Sprite', Sprite);
REG('Box', Sprite);
REG('View', View);
REG('List', List);
REG('Panel', ScrollPanel);
