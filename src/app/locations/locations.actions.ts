export class GetFavoriteLocations {
  static readonly type = '[Locations] Get favorite locations';
}
