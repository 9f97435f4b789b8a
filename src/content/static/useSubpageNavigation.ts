import { useEffect, useEffectEvent } from 'react';

import { navigationService } from '#/navigation/navigationService';

import type { ContentGraph } from './contentGraph';

interface Options {
  /** Name of the document. */
  endpointFromRoute?: string;
  initialSubpage?: string;
  contentGraph?: ContentGraph | null;
  contentLoading: boolean;
  adLocation?: string;
}

/** Opens a part of the document on top of it, once it is there, so that back leads to the whole and then home. */
export function useSubpageNavigation({ endpointFromRoute = '', contentGraph, contentLoading, ...route }: Options) {
  const { initialSubpage, adLocation } = route;
  const names = initialSubpage ? [`${endpointFromRoute}.${initialSubpage}`, initialSubpage] : [];
  const subpage = contentLoading ? undefined : names.find((name) => contentGraph?.pages[name]);

  const openSubpage = useEffectEvent((target: string) => {
    // Empty, so that no parameter of the server's for this route opens the part again.
    const params = { contentGraph, ad_location: adLocation, initialSubpage: '' };
    void navigationService.resetToHome(
      [endpointFromRoute, target].map((page) => ({ name: 'StaticContent', params: { ...params, target: page } })),
    );
  });

  useEffect(() => {
    if (subpage) openSubpage(subpage);
  }, [subpage]);

  return { isWaitingForSubpageNavigation: subpage !== undefined };
}
