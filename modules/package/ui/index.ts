export { AutoLiBaoShowDialog } from './AutoLiBaoShowDialog';
export { ExchangeBuyDialog } from './ExchangeBuyDialog';
export { FastUseView } from './FastUseView';
export { GetAndUseView } from './GetAndUseView';
export { GiftChoiceDialog } from './GiftChoiceDialog';
export { ItemGuideDialog } from './ItemGuideDialog';
export { PackageDialog } from './PackageDialog';
export { StorageDialog } from './StorageDialog';
