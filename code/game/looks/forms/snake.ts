import type { Form } from '../form';

/** The year of the snake. */
export const form: Form = { statuses: [317], order: 4, model: () => 80350 };
