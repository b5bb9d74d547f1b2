import { bootstrapApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { startCrashReporting } from '@app/core/crash-reporting/crash-reporting';
import { reportUnhandledError } from '@app/core/crash-reporting/error-handlers';
import { FirstScreen } from '@app/shared/first-screen';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from './app.config';

const started = bootstrapApplication(AppComponent, appConfig).then(({ injector }) => injector, reportUnhandledError);
startCrashReporting(
  started.then(async (injector) => {
    await injector?.get(FirstScreen).turnAtRest();
    return injector?.get(Router);
  }),
);
