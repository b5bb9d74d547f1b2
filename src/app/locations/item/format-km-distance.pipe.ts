/*
 * Writes kilometres as whole metres below one, else with one decimal: 0.25 gives `250 m`.
 */
import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'formatKmDistance' })
export class FormatKmDistancePipe implements PipeTransform {
  transform(km: number | null | undefined): string {
    if (km === null || km === undefined) return '';
    return km < 1 ? `${Math.round(km * 1000)} m` : `${km.toFixed(1)} km`;
  }
}
