/*
 * Prepares the assets, prints each fault to the error output and ends with exit code 1 if there
 * was one.
 */
import { prepareAssets } from './lib/assets';

const faults = prepareAssets();
faults.forEach((fault) => console.error(fault));
process.exitCode = faults.length ? 1 : 0;
