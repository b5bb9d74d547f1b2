import { bootstrapApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { startCrashReporting } from '@app/core/crash-reporting/crash-reporting';
import { reportUnhandledError } from '@app/core/crash-reporting/error-handlers';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from './app.config';

startCrashReporting(
  bootstrapApplication(AppComponent, appConfig).then(({ injector }) => injector.get(Router), reportUnhandledError),
);
