/** Damage by source, for the game's staff. */
export const DpsView = (
  <view size={[320, 300]} mouseThrough>
    <text var="__label" as="plainText" color="#ffffff" fontSize={16} size={[320, 300]} leading={4} stroke={3} strokeColor="#0b0e14" />
  </view>
);

/**
 * Lays out two tools for staff: a text for damage and a dialog for trying models, resources and
 * effects. The dialog's rows come from `field`, called as a function that returns a label, an
 * input and perhaps a slider. With `slider`, the input is 72 wide and both start at `value`: the
 * model's direction shows 90 on a range of 0 to 360. Without it, the input is 272 wide and empty,
 * and the range goes unused, so those rows pass `max: 0` merely because the type requires it.
 * Nothing here keeps input and slider equal afterwards; the screen must do that.
 */
interface FieldProps { label: string; input: string; slider?: string; y: number; min?: number; max: number; tick?: number; value?: number }

/** A value to type or to drag. */
const field = ({ label, input, slider, y, min = 0, max, tick = 0.01, value = 0 }: FieldProps) => [
  <text text={label} kind="note" x={16} y={y + 8} width={62} />,
  <input var={input} x={80} y={y} size={slider ? [72, 32] : [272, 32]} fontSize={15} text={slider ? String(value) : ''} />,
  slider ? <slider var={slider} x={162} y={y + 4} size={[190, 24]} min={min} max={max} tick={tick} value={value} /> : null,
];

/** Puts a model, a resource or an effect beside the role, for the game's designers. */
export const CehuaPreDialog = (
  <dialog size={[590, 706]}>
    <frame title="模型预览" />
    <tabs var="__modaltype" look="sideTab" labels="罗伞,时装,坐骑,神翼,npc怪物,神兽" x={372} y={50} gap={2} down />
    <text var="__desc" kind="dim" x={16} y={50} width={330} />
    {field({ label: 'id', input: '__modelID', y: 74, max: 0 })}
    {field({ label: '缩放', input: '__ModalScale', slider: '__modelScaleValue', y: 108, max: 5, value: 1 })}
    {field({ label: '方向', input: '__modalDir', slider: '__modelRYvalue', y: 142, max: 360, value: 90 })}
    <button var="__loadModel" look="jade" label="加载模型" x={124} y={180} size={[120, 36]} />
    <image skin="line" x={16} y={224} size={[336, 3]} />
    {field({ label: '资源', input: '__res', y: 234, max: 0 })}
    {field({ label: '缩放', input: '__resscale', slider: '__resScaleValue', y: 268, max: 5, value: 1 })}
    {field({ label: '旋转Y', input: '__resrotationY', slider: '__resRYvalue', y: 302, max: 360 })}
    <check var="__cbx" label="界面层" x={16} y={340} size={[110, 32]} />
    <button var="__resLoad" look="jade" label="加载资源" x={124} y={340} size={[120, 36]} />
    <tabs var="__resSelect" look="sideTab" x={372} y={436} gap={2} down />
    <image skin="line" x={16} y={384} size={[336, 3]} />
    {field({ label: '特效', input: '__effectID', y: 394, max: 0 })}
    {field({ label: '缩放', input: '__effectscale', slider: '__effscaleValue', y: 428, max: 5, value: 1 })}
    {field({ label: '旋转X', input: '__effectrotatex', slider: '__effRxvalue', y: 462, max: 360 })}
    {field({ label: '旋转Y', input: '__effectrotatey', slider: '__effRyvalue', y: 496, max: 360 })}
    {field({ label: '旋转Z', input: '__effectrotatez', slider: '__effRzValue', y: 530, max: 360 })}
    {field({ label: '格子X', input: '__effectX', slider: '__effecposXvalue', y: 564, max: 400, tick: 1 })}
    {field({ label: '格子Y', input: '__effectY', slider: '__effecposYvalue', y: 598, max: 400, tick: 1 })}
    <button var="__loadeffect" look="jade" label="加载特效" x={124} y={640} size={[120, 36]} />
  </dialog>
);
