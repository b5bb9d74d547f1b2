// Serves what was built last, without building.
import { createShop } from '../shop/shop';
import { DIST } from './lib/build';
import { listen, USUAL_PORT, welcome } from './lib/serve';

welcome(await listen(await createShop({ distDir: DIST }), USUAL_PORT));
