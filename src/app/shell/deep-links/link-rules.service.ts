import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { withoutSecrets } from '@common/recording/without-secrets';
import { TrackDeeplinkOpenEvent } from '../analytics/analytics.actions';
import { APP_LINKS } from './app-links.rules';
import type { LinkResult } from './deep-links.model';
import type { LinkRule } from './link-rule';
import { LinkTargetsService } from './link-targets.service';
import { OTHER_LINKS } from './other-links.rules';
import { signInMark } from './sign-in-mark';

const { IAB_INTERCEPTOR_LIST, URL_PATH, URL_SCHEME } = ENVIRONMENT.DEEPLINKS_CONFIG;

/** The most that the analytics service takes in one parameter. */
const LONGEST_TRACKED_PATH = 100;

/** Judged by the parsed parts: anybody's address can contain ours as text. */
function isOwnAddress({ protocol, origin, username, password, pathname }: URL): boolean {
  const isOwnHost = protocol === URL_SCHEME || IAB_INTERCEPTOR_LIST.includes(origin + URL_PATH);
  return isOwnHost && !username && !password && pathname.startsWith(`${URL_PATH}/`);
}

function mayFollow({ needs }: LinkRule, url: URL): boolean {
  if (!needs) return true;
  return isOwnAddress(url) && (needs === 'ownAddress' || signInMark.useUp());
}

/** Finds the row for an address in the two tables of links, and follows it. */
@Injectable({ providedIn: 'root' })
export class LinkRulesService {
  private readonly targets = inject(LinkTargetsService);

  async apply(address: string): Promise<LinkResult> {
    const url = new URL(address);
    this._trackAnalyticsParams(url);

    const linkPart = url.href.replace(/\/$/, '').split(URL_PATH)[1];
    const isAppLink = linkPart !== undefined;
    // Neither the table nor the router knows a path that ends in a slash, as those of campaigns often do.
    const text = linkPart?.replace(/^([^?]*)\/\?/, '$1?') ?? address;
    const rule = (isAppLink ? APP_LINKS : OTHER_LINKS).find(({ link }) => link.test(text));
    if (!rule) return isAppLink ? undefined : '';
    if (!mayFollow(rule, url)) return '';

    const [, ...groups] = rule.link.exec(text) ?? [];
    await rule.act(this.targets, ...groups);
    return rule.result;
  }

  private _trackAnalyticsParams({ pathname, search, searchParams }: URL): void {
    const campaign = searchParams.get('utm_campaign');
    const source = searchParams.get('utm_source');
    const medium = searchParams.get('utm_medium');
    if (campaign === null || source === null || medium === null) return;

    const path = withoutSecrets(pathname + search).slice(0, LONGEST_TRACKED_PATH);
    this.targets.dispatch(new TrackDeeplinkOpenEvent({ path, campaign, source, medium }));
  }
}
