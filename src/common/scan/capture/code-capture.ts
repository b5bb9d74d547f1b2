import {
  ApplicationRef,
  type ComponentRef,
  createComponent,
  inject,
  inputBinding,
  outputBinding,
  signal,
} from '@angular/core';
import { Store } from '@ngxs/store';
import { crashReporter } from '../../recording/crash-reporter';
import { classify } from '../card-code-checks';
import { DidScanCode, StopScanner } from '../scan.actions';
import type { ScanCodeType, ScannerConfiguration, ScanOptions } from '../scan.model';
import type { Symbology } from '../symbology.model';
import { AgreementFilter, type Barcode, DuplicateFilter, typedBarcode } from './barcode';
import { CaptureViewComponent } from './capture-view.component';
import { ScanCodeTypeSymbologies } from './code-type-symbologies';
import { FrameReader, readableNameOf } from './frame-reader';
import { place } from './placement';

const REAR_CAMERA: MediaStreamConstraints = { video: { facingMode: 'environment', width: 1280, height: 720 } };

/** From the end of one reading to the start of the next, so that a slow phone reads less often instead of stalling. */
const REST_BETWEEN_FRAMES_MS = 200;

/** The camera, its view and the loop that reads from it. Where there is no camera, the view takes a typed code. */
export class CodeCapture {
  private readonly app = inject(ApplicationRef);
  private readonly store = inject(Store);
  private readonly reader: FrameReader;
  private readonly agreement = new AgreementFilter();
  private readonly duplicates = new DuplicateFilter();

  private readonly stream = signal<MediaStream | null>(null);
  private readonly cameraMissing = signal(false);
  private readonly capturing = signal(false);
  private readonly outline = signal<Barcode['corners']>(undefined);

  private view?: ComponentRef<CaptureViewComponent>;
  /** From the request for the camera to its release. Whoever waited checks that it is still the same one. */
  private camera?: Promise<void>;
  private symbologies: readonly Symbology[] = [];
  /** A time rather than a timer: its end cannot switch on what was paused or stopped meanwhile. */
  private quietUntil = 0;

  constructor(
    { decoderUrl }: ScanOptions,
    public configuration: ScannerConfiguration,
  ) {
    this.reader = new FrameReader(decoderUrl);
  }

  start(codeType: ScanCodeType): Promise<boolean> {
    this.symbologies = ScanCodeTypeSymbologies[codeType];
    this.view ??= this.createView();
    place(this.view.location.nativeElement as HTMLElement, this.configuration);
    return this.resume();
  }

  /** False when a pause or a stop came before the camera did. */
  async resume(): Promise<boolean> {
    const camera = (this.camera ??= this.openCamera());
    await camera;
    if (camera !== this.camera) return false;
    this.setCapturing(true);
    return true;
  }

  pause(): void {
    this.setCapturing(false);
    this.camera = undefined;
    this.releaseStream();
  }

  stop(): void {
    this.pause();
    this.cameraMissing.set(false);
    (this.view?.location.nativeElement as HTMLElement | undefined)?.remove();
    this.view?.destroy();
    this.view = undefined;
  }

  setCapturing(capturing: boolean): void {
    this.quietUntil = 0;
    this.capturing.set(capturing);
  }

  private createView(): ComponentRef<CaptureViewComponent> {
    const view = createComponent(CaptureViewComponent, {
      environmentInjector: this.app.injector,
      bindings: [
        inputBinding('stream', this.stream),
        inputBinding('cameraMissing', this.cameraMissing),
        inputBinding('capturing', this.capturing),
        inputBinding('outline', this.outline),
        // Nobody types a code by accident, so neither the delay nor the duplicate filter holds it back.
        outputBinding<string>('typed', (text) => this.report(typedBarcode(text))),
      ],
    });
    this.app.attachView(view.hostView);
    return view;
  }

  private openCamera(): Promise<void> {
    const camera: Promise<void> = requestStream().then((stream) => {
      if (camera !== this.camera) return endTracks(stream);
      this.stream.set(stream);
      this.cameraMissing.set(!stream);
      if (stream) void this.readWhileOpen(stream);
    });
    return camera;
  }

  private releaseStream(): void {
    endTracks(this.stream());
    this.stream.set(null);
    this.outline.set(undefined);
  }

  private async readWhileOpen(stream: MediaStream): Promise<void> {
    try {
      while (stream.active) {
        await this.readFrame(stream);
        await new Promise((resolve) => setTimeout(resolve, REST_BETWEEN_FRAMES_MS));
      }
    } catch (error) {
      crashReporter.captureError(error);
    }
    if (stream !== this.stream()) return;
    // Not released by us: the camera was taken away, or the decoder does not work.
    this.releaseStream();
    this.cameraMissing.set(true);
  }

  private async readFrame(stream: MediaStream): Promise<void> {
    this.outline.set(undefined);
    const video = this.view?.instance.video()?.nativeElement;
    if (!video || !this.capturing() || performance.now() < this.quietUntil) return;
    const barcodes = await this.reader.read(video, this.symbologies);
    if (!stream.active || !this.capturing()) return;
    const barcode = this.duplicates.firstNew(this.agreement.agreed(barcodes));
    this.outline.set(barcode?.corners);
    if (barcode) this.report(barcode);
  }

  private report({ code, symbology }: Barcode): void {
    const { autoCloseAfterSuccessfullyScannedCode: closes, delayBetweenScans } = this.configuration;
    if (closes) this.setCapturing(false);
    else this.quietUntil = performance.now() + delayBetweenScans;

    const date = new Date().toISOString();
    const readableName = readableNameOf(symbology);
    this.store.dispatch(new DidScanCode({ code, symbology, date, codeType: classify(code), readableName }));
    if (closes) this.store.dispatch(new StopScanner());
  }
}

/** Null when there is no camera, when it is refused or busy, and where the browser offers none to the page. */
async function requestStream(): Promise<MediaStream | null> {
  try {
    return await navigator.mediaDevices.getUserMedia(REAR_CAMERA);
  } catch {
    return null;
  }
}

function endTracks(stream: MediaStream | null): void {
  stream?.getTracks().forEach((track) => track.stop());
}
