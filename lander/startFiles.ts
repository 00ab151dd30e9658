import { LoadManager } from '#core/LoadManager';
import { LoadTask } from '#core/LoadTask';
import type { UnzippedFile } from '#core/unzipPackage';
import { WebParam } from '#core/WebParam';
import { WorkerMain } from '#core/WorkerMain';
import type { Session } from '#core/Session';
import { Events } from '#engine/Events';
import { page } from './lander';

/** A JSON file, as developers have it. */
export function loadPlain(path: string): Promise<unknown> {
  return new Promise((done, failed) => {
    const session = LoadManager.Inst().loadJson(path, null, (task: LoadTask) => done(task.content));
    whenMissing(session, path, failed);
  });
}

/** The one file of a package whose name holds `word`, read as JSON. */
export function loadPackage(path: string, word: string): Promise<unknown> {
  const text = new Promise<string>((done, failed) => {
    const worker = WorkerMain.Inst();
    const session = LoadManager.Inst().loadZip(path, null, (task: LoadTask) => {
      const listener = {};
      worker.on('workerData', listener, ({ name, content }: UnzippedFile) => {
        if (name.includes(word)) done(content as string);
      });
      worker.loadAsyncZip(task.content as ArrayBuffer, 'json', null, false, (reason = `it holds no "${word}"`) => {
        worker.offAllCaller(listener);
        LoadTask.clearRes(task.url);
        // Whose file has come hears no more of this.
        failed(new Error(`${path} cannot be used: ${reason}`));
      });
    });
    whenMissing(session, path, failed);
  });
  return text.then(JSON.parse);
}

/** What the start needs has not come: the player is told, and may try again. */
export function cannotStart(error: unknown): void {
  console.error('the start-up files did not arrive', error);
  if (!page.flashvars) console.error('The page has handed over no launch parameters (window.flashvars).');
  else if (!WebParam.Inst().version) console.error('The launch parameters name no "version".');
  page.startFault?.('Không tải được dữ liệu trò chơi. Hãy kiểm tra kết nối mạng.');
}

function whenMissing(session: Session, path: string, failed: (error: Error) => void): void {
  session.on(Events.error, null, () => failed(new Error(`${path} did not arrive`)));
}
