// Serves what was built last, without building.
import { createDeskShop, listen, USUAL_PORT, welcome } from './lib/serve';

welcome(await listen(await createDeskShop(), USUAL_PORT));
