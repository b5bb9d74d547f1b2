import { filter, Observable } from 'rxjs';

/** Toasts, loading indicators and pickers leave the page in charge, so they are not among these. */
const OVERLAY_TAGS = ['ION-ALERT', 'ION-ACTION-SHEET', 'ION-MODAL', 'ION-POPOVER'] as const;
export type OverlayTag = (typeof OVERLAY_TAGS)[number];

export interface OverlayChange {
  tag: OverlayTag;
  element: Element;
  opened: boolean;
}

/** The overlays that enter and leave the app's frame, in batches as the browser reports them. */
export function overlayChanges(): Observable<OverlayChange[]> {
  return new Observable<OverlayChange[]>((subscriber) => {
    const observer = new MutationObserver((records) =>
      subscriber.next(
        records.flatMap(({ addedNodes, removedNodes }) => [
          ...changesOf(addedNodes, true),
          ...changesOf(removedNodes, false),
        ]),
      ),
    );
    observer.observe(document.querySelector('ion-app') ?? document.body, { childList: true });
    return () => observer.disconnect();
  }).pipe(filter((changes) => changes.length > 0));
}

function changesOf(nodes: NodeList, opened: boolean): OverlayChange[] {
  return [...nodes].flatMap((node) => {
    const tag = OVERLAY_TAGS.find((known) => known === node.nodeName);
    return tag ? [{ tag, element: node as Element, opened }] : [];
  });
}
