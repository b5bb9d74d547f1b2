import type { ApplicationConfig, Injector } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { AppComponent } from '@app/shell/app.component';
import { nextTask } from '@common/utils/next-task';

/** In steps, between which a slow phone can draw and answer. */
export async function start(config: ApplicationConfig): Promise<Injector> {
  await nextTask();
  const app = await createApplication(config);
  await nextTask();
  app.bootstrap(AppComponent);
  await nextTask();
  app.injector.get(Router).initialNavigation();
  return app.injector;
}
