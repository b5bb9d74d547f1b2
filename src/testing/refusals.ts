import { isRestError } from '@app/core/http/rest-error.model';

const mistakes: unknown[] = [];

/** Subscribes to what a test lets fail. What the server refuses may pass; any other error fails the test. */
export const maybeRefused = {
  error: (failure: unknown) => {
    if (!isRestError(failure)) mistakes.push(failure);
  },
};

export const takeMistakes = () => mistakes.splice(0);
