export class WinelistUpdate {
  static readonly type = '[Winelist] update';
}
