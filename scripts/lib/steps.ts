import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { ROOT } from './files';

export interface Step {
  name: string;
  command: string;
  environment?: Record<string, string>;
}

/** Runs the lanes side by side and the steps of a lane in turn. Resolves with the steps that failed. */
export async function runLanes(lanes: Step[][]): Promise<Step[]> {
  const failed: Step[] = [];
  const runLane = async (lane: Step[]) => {
    for (const step of lane) if (!(await run(step))) failed.push(step);
  };
  await Promise.all(lanes.map(runLane));
  return failed;
}

export function exitOnFailure(failed: Step[]): void {
  for (const { name, command } of failed) console.error(`✗ ${name} failed. To run it alone: npx ${command}`);
  if (failed.length) process.exit(1);
}

/** What a step prints comes in one piece at its end, so that steps side by side do not mix their lines. */
async function run({ name, command, environment }: Step): Promise<boolean> {
  const start = Date.now();
  const env = { ...process.env, ...environment };
  const child = spawn(command, { cwd: ROOT, env, shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
  const output: Buffer[] = [];
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (chunk: Buffer) => output.push(chunk));
  const [status] = (await once(child, 'close')) as [number | null];
  const seconds = Math.round((Date.now() - start) / 1000);
  console.log(`${status === 0 ? '✓' : '✗'} ${name} (${seconds} s)\n${Buffer.concat(output).toString()}`.trim());
  return status === 0;
}
