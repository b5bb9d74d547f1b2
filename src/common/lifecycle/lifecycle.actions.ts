/**
 * Its first completed dispatch makes the lifecycle service start watching for overlays.
 */
export class BootstrapComplete {
  static readonly type = '[Lifecycle] bootstrap complete';
}
