/*
 * Builds the app, then starts the server by importing its script.
 */
import { build } from './lib/build';

console.log('Building …');
await build();
// A static import would be evaluated before the build, and the server would start on the previous
// output.
await import('./serve');
