import { bootstrapApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { startCrashReporting } from '@app/core/crash-reporting/crash-reporting';
import { reportUnhandledError } from '@app/core/crash-reporting/error-handlers';
import { FirstScreen } from '@app/shared/first-screen';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from './app.config';

/** In a task of its own, so that a slow phone can draw and answer between reading the script and running it. */
const nextTask = new Promise((resolve) => setTimeout(resolve));
const started = nextTask
  .then(() => bootstrapApplication(AppComponent, appConfig))
  .then(({ injector }) => injector, reportUnhandledError);
startCrashReporting(
  started.then(async (injector) => {
    await injector?.get(FirstScreen).turnAtRest();
    return injector?.get(Router);
  }),
);
