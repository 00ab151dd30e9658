// Files the platform's component types under the names that layouts use.
import { Button } from './Button';
import { CheckBox } from './CheckBox';
import { REG } from './ClassRegistry';
import { Clip } from './Clip';
import { FontClip } from './FontClip';
import { Image } from './Image';
import { Label } from './Label';
import { List } from './List';
import { ProgressBar } from './ProgressBar';
import { ScrollPanel } from './ScrollPanel';
import { Slider } from './Slider';
import { Sprite } from './Sprite';
import { Tab } from './Tab';
import { Text } from './Text';
import { TextInput } from './TextInput';
import { View } from './View';

// A plain node of a layout draws the picture that its `texture` names.
const types = {
  Sprite: Image,
  Box: Sprite,
  View,
  Image,
  Text,
  Label,
  Button,
  CheckBox,
  Clip,
  FontClip,
  ProgressBar,
  Slider,
  TextInput,
  Tab,
  List,
  Panel: ScrollPanel,
};
for (const [name, type] of Object.entries(types)) REG(name, type);
