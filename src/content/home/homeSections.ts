import type { SectionSource } from './useSectionQuery';

export interface HomeSectionDefinition extends SectionSource {
  /** Begins the section's testIDs. */
  name: string;
  title?: string;
  subtitle?: string;
  /** The answer may bring another subtitle. */
  isSubtitleServed?: boolean;
  /** Draws the closing row that the answer may bring. */
  hasBookend?: boolean;
  errorMessage?: string;
  /** Fetched once; again only when a feature asks for it by its key. */
  isLasting?: boolean;
  /** Under this name a page can send the user back to the section. */
  autoScrollId?: string;
}

/** The sections of Home that fetch their own content, by the kind of their element. They differ in nothing but this. */
export const HOME_SECTIONS: Record<string, HomeSectionDefinition> = {
  askZorvane: { name: 'AskZorvane', queryKey: 'askZorvaneComponent', path: '/home/askZorvane', needsProfile: true },
  featured: {
    name: 'Featured',
    queryKey: 'featuredComponent',
    path: '/home/featured',
    errorMessage: 'Error loading featured content.',
    isLasting: true,
  },
  highlights: { name: 'Highlights', queryKey: 'highlightsComponent', path: '/home/highlights' },
  MatchingTrials: {
    name: 'MatchingTrials',
    queryKey: 'matchingTrialsComponent',
    path: '/home/matchingTrials',
    title: 'Clinical trials',
    subtitle: 'Potential matches based on your diagnosis',
    hasBookend: true,
  },
  news: {
    name: 'News',
    queryKey: 'newsComponent',
    path: '/home/news',
    needsProfile: true,
    title: 'Related news',
    subtitle: 'Relevant articles based on your diagnosis',
    hasBookend: true,
  },
  pinned: {
    name: 'PinnedContent',
    queryKey: 'pinnedContentComponent',
    path: '/home/pinnedContent',
    needsProfile: true,
    hasBookend: true,
  },
  resources: {
    name: 'Resources',
    queryKey: 'resourcesComponent',
    path: '/home/resources',
    needsProfile: true,
    title: 'Guides & resources',
    subtitle: 'Resources to help you discover the options',
    hasBookend: true,
  },
  trackersAndReminders: {
    name: 'TrackersAndReminders',
    queryKey: 'trackersAndReminders',
    path: '/home/trackersAndReminders',
    title: 'Trackers and reminders',
    subtitle: 'Tracking can help you notice important trends throughout your treatment.',
    autoScrollId: 'trackers-and-reminders',
  },
  treatmentOptions: {
    name: 'TreatmentOptions',
    queryKey: 'treatmentOptionsComponent',
    path: '/home/treatmentOptions',
    needsProfile: true,
    title: 'Treatment options',
    subtitle: 'Options based on your diagnosis and NCCN guidelines.',
    hasBookend: true,
  },
  webinars: {
    name: 'Webinars',
    queryKey: 'webinarsComponent',
    path: '/home/webinars',
    needsProfile: true,
    title: 'Webinars',
    subtitle: 'Online talks & events to help you stay informed',
    hasBookend: true,
  },
  wrapups: {
    name: 'Wrapups',
    queryKey: 'wrapupsComponent',
    path: '/home/wrapups',
    needsProfile: true,
    title: 'Conference wrap-ups',
    subtitle: 'Takeaways from key cancer conferences',
    isSubtitleServed: true,
    hasBookend: true,
  },
};
