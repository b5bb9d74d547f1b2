export class UpdateRatingStatus {
  static readonly type = '[Orders] update rating status';
}
