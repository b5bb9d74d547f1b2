import { Router } from '@angular/router';
import { startCrashReporting } from '@app/core/crash-reporting/crash-reporting';
import { reportUnhandledError } from '@app/core/crash-reporting/error-handlers';
import { FirstScreen } from '@app/shared/first-screen';
import { appConfig } from './app.config';
import { start } from './start';

const started = start(appConfig).catch(reportUnhandledError);
startCrashReporting(
  started.then(async (injector) => {
    await injector?.get(FirstScreen).turnAtRest();
    return injector?.get(Router);
  }),
);
