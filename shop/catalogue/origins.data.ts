import { say } from '../core/language';

export const FROM = {
  switzerland: say('Schweiz', 'Suisse', 'Svizzera', 'Switzerland'),
  italy: say('Italien', 'Italie', 'Italia', 'Italy'),
  france: say('Frankreich', 'France', 'Francia', 'France'),
  spain: say('Spanien', 'Espagne', 'Spagna', 'Spain'),
  peru: say('Peru', 'Pérou', 'Perù', 'Peru'),
  vietnam: say('Vietnam', 'Viêt Nam', 'Vietnam', 'Vietnam'),
  japan: say('Japan', 'Japon', 'Giappone', 'Japan'),
};
