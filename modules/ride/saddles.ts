/*
 * Makes the two growth steps of riding gear, one for forging and one for grades.
 */
import { growthSteps } from '#game/items/growthSteps';
import { SlotStep } from '#game/items/SlotStep';

export const forging = new SlotStep(growthSteps.saddle);
export const grading = new SlotStep(growthSteps.saddleGrade);
