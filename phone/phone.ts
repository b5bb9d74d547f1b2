import { installBridge } from './bridge/bridge';
import { controls } from './controls';
import { showDrawerOnDesk } from './drawer/desk';
import { installDrawer } from './drawer/drawer';
import { PLUGINS } from './plugins';
import { installBars } from './screen/bars';
import { installScreen } from './screen/screen';

installBridge(PLUGINS);
installScreen();
installBars(controls.pressBack);
installDrawer();
showDrawerOnDesk();
window.phone = controls;
