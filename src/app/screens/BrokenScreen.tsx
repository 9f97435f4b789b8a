import { NavigationContext } from '@react-navigation/native';
import { use } from 'react';

import { DefaultError } from '#/design/feedback/DefaultError';
import { StandardPage } from '#/design/page/StandardPage';
import { navigationService } from '#/navigation/navigationService';

/** In place of a screen that can't be loaded or drawn. In the tabs, their bar is the way out. */
export function BrokenScreen({ retry }: { retry: () => void }) {
  const navigation = use(NavigationContext);
  const isInTabs = navigation?.getState()?.type === 'tab';

  function goBack() {
    if (navigation?.canGoBack()) navigation.goBack();
    else void navigationService.resetToHome();
  }

  return (
    <StandardPage testID="BrokenScreen" disableScroll onBack={isInTabs ? undefined : goBack}>
      <DefaultError retry={retry} message="Sorry, this page could not be opened" />
    </StandardPage>
  );
}
