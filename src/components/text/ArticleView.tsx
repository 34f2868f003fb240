import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebFrame } from '@/platform/webview';
import type { QueryResult } from '@/core/net/queries';
import { articlePage, type Article } from '@/core/helpers/article';
import { useColours } from '@/core/theme/colours';
import { FailedView, LoadingView } from '@/components/states/placeholders';

/** An article of the platform as a whole screen: a notice, a help article, an agreement. No script in it runs. */
export function ArticleView({ answer }: { answer: QueryResult<Article> }) {
  const colours = useColours();
  const [isLoaded, setLoaded] = useState(false);
  const article = answer.data;
  return (
    <View style={{ flex: 1, backgroundColor: colours.ItemBackGroundColor }}>
      {article && (
        <WebFrame
          title={article.Title ?? ''}
          html={articlePage(article, colours)}
          onLoad={() => setLoaded(true)}
          style={{ opacity: isLoaded ? 1 : 0 }}
        />
      )}
      {(answer.failure || !isLoaded) && (
        <View style={StyleSheet.absoluteFill}>
          {answer.failure ? <FailedView failure={answer.failure} /> : <LoadingView />}
        </View>
      )}
    </View>
  );
}
