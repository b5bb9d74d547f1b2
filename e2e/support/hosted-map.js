// What tests answer in place of the hosted map's script: one place, and a map whose markers are plain buttons.
{
  // The maps API exposes coordinates as methods, so position({ lat: 46, lng: 8.95 }).lat() returns
  // 46.
  const position = ({ lat, lng }) => ({ lat: () => lat, lng: () => lng });
  const BERN = { formatted_address: 'Bern, Schweiz', geometry: { location: position({ lat: 46.948, lng: 7.447 }) } };

  // addListenerOnce ignores the event's name and runs its listener from a timer, after the current
  // code has finished.
  window.google = {
    maps: {
      Size: class {},
      Point: class {},
      event: { addListenerOnce: (_map, _name, listener) => setTimeout(listener), clearInstanceListeners() {} },

      LatLngBounds: class {
        points = [];
        extend = (point) => this.points.push(point);
      },

      Map: class {
        constructor(element) {
          this.element = element;
        }
        /**
         * Passes on dragend alone, as a DOM event on the map's element; listeners for other names
         * are dropped.
         */
        addListener = (name, listener) => name === 'dragend' && this.element.addEventListener(name, listener);
        /**
         * Leaves the number of points in the page: after three extend calls, data-fitted is "3".
         */
        fitBounds = ({ points }) => (this.element.dataset.fitted = points.length);
        getZoom = () => 12;
        /**
         * Midway between the corners below: 45.9 to 46.1 and 8.9 to 9.
         */
        getCenter = () => position({ lat: 46, lng: 8.95 });
        getBounds = () => ({
          getNorthEast: () => position({ lat: 46.1, lng: 9 }),
          getSouthWest: () => position({ lat: 45.9, lng: 8.9 }),
        });
      },

      Marker: class {
        button = document.createElement('button');
        constructor({ map, title }) {
          map.element.appendChild(this.button).textContent = title;
        }
        addListener = (name, listener) => this.button.addEventListener(name, listener);
        setMap = () => this.button.remove();
      },

      InfoWindow: class {
        setContent = (content) => (this.content = content);
        /**
         * Puts the content right behind the marker's button, so setContent must have run before.
         */
        open = ({ anchor }) => anchor.button.after(this.content);
        close = () => this.content?.remove();
      },

      Geocoder: class {
        geocode = (_request, answer) => answer([BERN], 'OK');
      },

      places: {
        AutocompleteService: class {
          getPlacePredictions({ input, componentRestrictions }, answer) {
            // The input picks the outcome: "Limit" reports an exhausted quota, "Bern" restricted
            // to CH gives one place, anything else no results.
            if (input === 'Limit') return answer(null, 'OVER_QUERY_LIMIT');
            if (input !== 'Bern' || componentRestrictions.country !== 'CH') return answer(null, 'ZERO_RESULTS');
            answer([{ place_id: 'bern', description: 'Bern <img src=x>' }], 'OK');
          }
        },
      },
    },
  };
}
