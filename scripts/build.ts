/*
 * Runs the build, and then the gallery's if `--with-gallery` is given.
 */
import { build, buildGallery } from './lib/build';

await build();
if (process.argv.includes('--with-gallery')) await buildGallery();
