import { DestroyRef, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DismissLoadingSpinner } from '@app/shell/app/app.actions';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { DidScanCode, InitScanner, StartScanner, StopScanner } from '@common/scan/scan.actions';
import type { ScannerConfiguration, ScanResult } from '@common/scan/scan.model';
import { Actions, ofActionCompleted, Store } from '@ngxs/store';
import { filter, map, mergeMap, type Observable, Subject, takeUntil, tap, timer } from 'rxjs';

/** Opening the camera while the screen is still sliding in makes both stutter. */
const SET_UP_AFTER_MS = 450;
const HEIGHT_WHEN_UNKNOWN = 600;

/** The camera of a page or modal that holds the element "data-capture-view". To be created in an injection context. */
export class Camera {
  private readonly store = inject(Store);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly left$ = new Subject<void>();
  private isShown = false;

  readonly isSetUp = signal(false);

  /** What is scanned while this screen is the one in front. */
  readonly results$: Observable<ScanResult> = inject(Actions).pipe(
    ofActionCompleted(DidScanCode),
    filter(() => this.isShown),
    map(({ action }) => action.payload),
    takeUntilDestroyed(),
  );

  /** The operator for whatever must not go on once the person has left the screen. */
  readonly whileShown = <T>(source$: Observable<T>) =>
    source$.pipe(
      filter(() => this.isShown),
      takeUntil(this.left$),
    );

  constructor(private readonly delayBetweenScans: number) {
    inject(DestroyRef).onDestroy(() => this.isShown && this.leave());
  }

  enter(): void {
    this.isShown = true;
    // A scanner on the page below this modal may still be running.
    this.stop();
    timer(SET_UP_AFTER_MS)
      .pipe(
        tap(() => this.isSetUp.set(true)),
        mergeMap(() => this.store.dispatch(new InitScanner(this.configuration()))),
        this.whileShown,
      )
      .subscribe(() => this.start());
  }

  leave(): void {
    this.isShown = false;
    this.left$.next();
    this.store.dispatch([new StopScanner(), new DismissLoadingSpinner()]);
  }

  start(): void {
    if (this.isShown) this.store.dispatch(new StartScanner());
  }

  stop(): void {
    this.store.dispatch(new StopScanner());
  }

  /** Goes back a page, or closes the modal. */
  close(): void {
    this.store.dispatch([new StopScanner(), new DismissLoadingSpinner(), new NavigateBack()]);
  }

  private configuration(): ScannerConfiguration {
    return {
      rect: this.createScannerRect(),
      // The picture fills the element, and so follows a rotation without the camera being opened again.
      experimental: true,
      autoCloseAfterSuccessfullyScannedCode: false,
      startScanImmediately: true,
      delayBetweenScans: this.delayBetweenScans,
    };
  }

  private createScannerRect(): ScannerConfiguration['rect'] {
    const { x, y, width, height } = (
      this.host.querySelector('#data-capture-view') ?? this.host
    ).getBoundingClientRect();
    return { origin: { x, y }, size: { width, height: height || HEIGHT_WHEN_UNKNOWN } };
  }
}
