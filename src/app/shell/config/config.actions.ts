export class UpdateConfig {
  static readonly type = '[Config] update config';
}
