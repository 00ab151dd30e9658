/*
 * Messages are sorted by type: start and stop share one interval handle, while a package is posted
 * file by file and closed with `done`, which carries a reason on failure.
 */
import { unzipPackage } from '../core/unzipPackage';
import { TICK_MS, type FromWorker, type ToWorker } from '../core/workerMessages';

// The background worker: it ticks for the hidden page, whose own timers are slowed down, and opens packages.

const page = globalThis as unknown as { onmessage: (event: { data: ToWorker }) => void; postMessage(message: FromWorker): void };
let ticker: ReturnType<typeof setInterval> | undefined;

page.onmessage = ({ data: message }) => {
  switch (message?.type) {
    case 'timerStart':
      // A second start keeps the running interval; replacing it would lose the handle needed to
      // clear it.
      ticker ??= setInterval(() => page.postMessage('timerStart'), TICK_MS);
      break;
    case 'timerStop':
      clearInterval(ticker);
      // Without this reset `??=` would never start again.
      ticker = undefined;
      break;
    case 'analysisZip':
      try {
        unzipPackage(message.content, message.filetype, message.param, (file) => page.postMessage(file));
        page.postMessage({ type: 'done', task: message.task });
      } catch (error) {
        page.postMessage({ type: 'done', task: message.task, reason: error instanceof Error ? error.message : String(error) });
      }
      break;
  }
};
