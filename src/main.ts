import { createApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { startCrashReporting } from '@app/core/crash-reporting/crash-reporting';
import { reportUnhandledError } from '@app/core/crash-reporting/error-handlers';
import { FirstScreen } from '@app/shared/first-screen';
import { AppComponent } from '@app/shell/app.component';
import { nextTask } from '@common/utils/next-task';
import { appConfig } from './app.config';

async function start() {
  await nextTask();
  const app = await createApplication(appConfig);
  await nextTask();
  app.bootstrap(AppComponent);
  await nextTask();
  app.injector.get(Router).initialNavigation();
  return app.injector;
}

const started = start().catch(reportUnhandledError);
startCrashReporting(
  started.then(async (injector) => {
    await injector?.get(FirstScreen).turnAtRest();
    return injector?.get(Router);
  }),
);
